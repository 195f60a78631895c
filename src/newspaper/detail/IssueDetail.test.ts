import { lotteryStore } from '@/lottery/LotteryStore'
import { serveCalls, type FakeAnswer, type SentCall } from '@/net/fakeServer'
import { IssueDetail } from './IssueDetail'

jest.mock('expo-image', () => ({ Image: { prefetch: jest.fn() } }))

const ok = (data: unknown) => ({ success: true, data })
const newspaper = { newspaperCode: 'n1', newspaperName: '跑狗图', seriesCode: 's1', gameType: 2, year: 2025 }
const page = (issue: string) => ({ ...newspaper, issue, issueId: `id-${issue}`, imgPath: `${issue}.png` })
const numbers = ['2025196', '2025195', '2025194', '2025193']

/** What the services answer, by the end of the path. */
let answers: Record<string, (body: Record<string, string>) => FakeAnswer>
let calls: SentCall[]
let detail: IssueDetail

const settle = (ms = 0) => jest.advanceTimersByTimeAsync(ms)
const asked = (ending: string) => calls.filter(({ url }) => url.endsWith(ending)).map(({ body = '{}' }) => JSON.parse(body))

beforeEach(async () => {
  jest.useFakeTimers({ now: Date.parse('2025-07-15T12:00:00+08:00') })
  lotteryStore.setLotteryCreateData([
    { gameType: 2, gameTypeCode: 'a6', gameTypeShortName: '澳彩', gameTypeLongName: '澳门彩', manageSiteId: 'm1' },
  ])
  answers = {
    '/v1/gameTypeNewspaperIssue/getDetailById': () => ok(page('2025194')),
    '/getDetailStats': () => ok({ totalLikeCount: 5 }),
    '/isIssuesHaveData': () => ok({ issues: ['2025195', '2025193'] }),
    '/a6/issueList': () => ({ data: [{ year: 2025, issues: numbers.map((issue) => ({ issue, issueShort: issue.slice(4) })) }] }),
    '/gr/a6/current': () => ({ nextCompleteIssue: '2025196' }),
    '/getDetailByIndex': ({ issue = '' }) => ok(page(issue)),
    '/popularGraphic': ({ issueId }) => ok({ postContent: issueId }),
    '/vote/view': ({ issue }) => ok({ 1: { vote: issue } }),
  }
  calls = serveCalls(({ url, body = '{}' }) => {
    const ending = Object.keys(answers).find((key) => url.endsWith(key))
    return ending ? answers[ending]!(JSON.parse(body || '{}')) : ok({})
  })
  detail = new IssueDetail('id-2025194')
})
afterEach(() => jest.useRealTimers())

test('opens the issue asked for, and leaves out those without a picture', async () => {
  void detail.load()
  await settle(1000)
  expect([detail.year, detail.issueNumber, detail.issue.totalLikeCount]).toEqual([2025, '2025194', 5])
  expect(detail.issueList[0]?.issues.map(({ issue }) => issue)).toEqual(['2025195', '2025194', '2025193'])
  expect(detail.vote.tally).toEqual({ 1: { vote: '2025194' } })
  expect(detail.solution).toEqual({ postContent: 'id-2025194' })
})

test('an issue fetched ahead is not asked for again', async () => {
  void detail.load()
  await settle()
  expect(asked('/getDetailByIndex').map(({ issue }) => issue)).toEqual(['2025193', '2025195'])
  void detail.turnTo({ year: 2025, issue: '2025193' })
  await settle()
  expect(detail.issue.issueId).toBe('id-2025193')
  expect(asked('/getDetailByIndex').filter(({ issue }) => issue === '2025193')).toHaveLength(1)
})

test('what belongs to an issue left behind is dropped, however late it comes', async () => {
  void detail.load()
  await settle(1000)
  let arrive = (_answer: FakeAnswer) => {}
  const late = new Promise((resolve) => (arrive = resolve))
  answers['/getDetailByIndex'] = ({ issue = '' }) => (issue === '2025180' ? late : ok(page(issue)))
  answers['/vote/view'] = ({ issue }) => (issue === '2025180' ? late : ok({ 1: { vote: issue } }))
  void detail.turnTo({ year: 2025, issue: '2025180' })
  void detail.turnTo({ year: 2025, issue: '2025193' })
  await settle()
  arrive(ok(page('2025180')))
  await settle()
  expect([detail.issue.issueId, detail.vote.tally]).toEqual(['id-2025193', { 1: { vote: '2025193' } }])
})

test('an issue that takes a while leaves nothing of the former under its title', async () => {
  void detail.load()
  await settle(1000)
  let arrive = (_answer: FakeAnswer) => {}
  answers['/getDetailByIndex'] = () => new Promise<FakeAnswer>((resolve) => (arrive = resolve))
  void detail.turnTo({ year: 2025, issue: '2025180' })
  await settle(100)
  expect(detail.issue.issueId).toBe('id-2025194')
  await settle(200)
  expect([detail.issue.issueId, detail.issue.imgPath, detail.isLate]).toEqual([undefined, undefined, true])
  arrive(ok(page('2025180')))
  await settle()
  expect([detail.issue.issueId, detail.isLate]).toEqual(['id-2025180', false])
})

test('an issue without the newspaper leaves no other picture under its title', async () => {
  void detail.load()
  await settle(1000)
  answers['/getDetailByIndex'] = () => ok({})
  void detail.turnTo({ year: 2025, issue: '2025180' })
  await settle(1000)
  expect([detail.issue.issueId, detail.issue.imgPath, detail.solution, detail.pageFailure]).toEqual([undefined, undefined, {}, null])
  expect(detail.issue.newspaperName).toBe('跑狗图')
})

test.each([
  ['is refused', () => ({ success: false, errMessage: '繁忙' })],
  ['can not be reached', () => 'down'],
])('an issue that %s can be asked for again', async (_reason, answer) => {
  void detail.load()
  await settle(1000)
  answers['/getDetailByIndex'] = answer
  void detail.turnTo({ year: 2025, issue: '2025180' })
  await settle(1000)
  expect([detail.issue.issueId, detail.issue.imgPath]).toEqual([undefined, undefined])
  expect([detail.issue.newspaperName, detail.issue.totalLikeCount]).toEqual(['跑狗图', undefined])
  expect(detail.pageFailure).toBeTruthy()

  answers['/getDetailByIndex'] = ({ issue = '' }) => ok(page(issue))
  void detail.refresh()
  await settle()
  expect([detail.issue.issueId, detail.pageFailure]).toEqual(['id-2025180', null])
})

test('coming back, the reader finds the issue that he left, and its news', async () => {
  void detail.load()
  await settle(1000)
  void detail.turnTo({ year: 2025, issue: '2025193' })
  await settle()
  answers['/getDetailStats'] = () => ok({ totalLikeCount: 6 })
  answers['/popularGraphic'] = () => 'down'
  void detail.load()
  expect(detail.status).toBe('ready')
  await settle(1000)
  expect([detail.issue.issue, detail.issueNumber, detail.issue.totalLikeCount]).toEqual(['2025193', '2025193', 6])
  expect(detail.solution).toEqual({ postContent: 'id-2025193' })
})

test('without the list of issues the picture shows all the same, and the list can come later', async () => {
  answers['/isIssuesHaveData'] = () => 500
  void detail.load()
  await settle(1000)
  expect([detail.status, detail.issue.issueId, detail.hasNoIssueList]).toEqual(['ready', 'id-2025194', true])
  answers['/isIssuesHaveData'] = () => ok({ issues: ['2025193'] })
  void detail.refresh()
  await settle(1000)
  expect([detail.hasNoIssueList, detail.issueNumber]).toEqual([false, '2025194'])
})

test('an unknown issue is asked for twice', async () => {
  answers['/v1/gameTypeNewspaperIssue/getDetailById'] = () => ok({})
  void detail.load()
  await settle()
  expect([detail.status, detail.errorText]).toEqual(['failed', '找不到该期刊'])
  expect(asked('/v1/gameTypeNewspaperIssue/getDetailById').map(({ latestIssueIfClose }) => latestIssueIfClose)).toEqual([0, 1])
})
