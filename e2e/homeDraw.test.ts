import assert from 'node:assert/strict'
import { test } from 'node:test'
import { drawsOfYear } from '../services/drawSchedule.ts'
import { lotteryOf } from '../services/lotteries.ts'
import { openWorld } from './harness.ts'

const world = await openWorld({ clock: '2025-07-15T21:31:30+08:00', secondsPerNumber: 2 })
const [draw] = drawsOfYear(lotteryOf('a6'), 2025).filter(({ issue }) => issue === '2025196')

test('the draw card goes from the countdown through all numbers to the next countdown', async () => {
  const visit = await world.visit('/', ({ fault }) => void fault({ kind: 'error', path: 'ann/global' }))
  const shows = (...texts: string[]) =>
    visit.page.waitForFunction((pattern) => new RegExp(pattern, 's').test(document.body.innerText), texts.join('.*?'), { timeout: 60_000 })

  await shows('第 195 期', '倒计时：00:00:')
  await shows('第 196 期', '倒计时：23:5')
  // While the others are still rolling, a drawn number keeps its place.
  for (const count of [1, 4, 7]) await shows('第 196 期', ...draw!.numbers.slice(0, count).map((number) => `\\/.\\s+${number}\\s`))
  assert.deepEqual(visit.errors, [])
})
