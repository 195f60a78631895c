import { render, screen } from '@testing-library/react-native'
import { runInAction } from 'mobx'
import { lotteryStore } from '@/lottery/LotteryStore'
import { now } from '@/platform/clock'
import { IssueDraw } from './IssueDraw'
import { IssueDrawCard } from './IssueDrawCard'

const HOUR = 3_600_000

/** The app follows "a6", whose next draw is an hour away. */
async function show(draw: Partial<IssueDraw>): Promise<void> {
  const nextTime = now() + HOUR
  lotteryStore.setChoseLotteryType('a6')
  lotteryStore.setChoseLotteryData({ year: 2025, issue: '2025195', openCode: [], nextTime })
  const shown = new IssueDraw()
  runInAction(() => Object.assign(shown, { isLoaded: true, issue: '2025196', ...draw }))
  await render(<IssueDrawCard draw={shown} />)
}
afterEach(() => lotteryStore.setChoseLotteryType(null))

test.each([
  ['of the lottery that the app follows', { gameCode: 'a6' }, /^(00:59:59|01:00:00)$/],
  ['of another lottery', { gameCode: 'hk6' }, '--:--:--'],
  ['that is over', { gameCode: 'a6', isOver: true }, '--:--:--'],
  ['of an issue before the last draw', { gameCode: 'a6', issue: '2025100' }, '--:--:--'],
])('an unknown draw %s counts down only to its own time', async (_which, draw, text) => {
  await show(draw)
  expect(screen.getByText(text)).toBeTruthy()
})

test('numbers that are out show, whatever the app follows', async () => {
  await show({ gameCode: 'hk6', record: { year: '2025', issue: '2025100', openCode: '03,11,22,28,36,47,05', openTimeStamp: now() } })
  expect(screen.getByText('2025年 第100期')).toBeTruthy()
})
