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
    '/gr/a6/issue/currentInfo': () => ({
      code: 0,
      lastOpenCode: '02,14,26,38,45,49,07',
      data: { lastIssue: '2025195', issue: '2025196', beginTime: '2025-07-14 21:32:00', endTime: '2025-07-15 21:32:00' },
    }),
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

test.each([
  ['did not appear', () => ok({})],
  ['is refused', () => ({ success: false, errMessage: '繁忙' })],
  ['can not be reached', () => 'down'],
])('an issue that %s leaves no other picture under its title, and one can leaf on', async (_reason, answer) => {
  void detail.load()
  await settle(1000)
  answers['/getDetailByIndex'] = answer
  void detail.turnTo({ year: 2025, issue: '2025180' })
  await settle(1000)
  expect([detail.issue.issueId, detail.issue.imgPath, detail.commentedIssue, detail.solution]).toEqual([undefined, undefined, null, {}])

  answers['/getDetailByIndex'] = ({ issue = '' }) => ok(page(issue))
  void detail.turnTo({ year: 2025, issue: '2025195' })
  await settle()
  expect(detail.issue.issueId).toBe('id-2025195')
})

test('coming back, the reader finds the first issue again, whole', async () => {
  void detail.load()
  await settle(1000)
  void detail.turnTo({ year: 2025, issue: '2025193' })
  await settle()
  answers['/isIssuesHaveData'] = () => 500
  void detail.load()
  await settle(1000)
  expect([detail.issue.issue, detail.issueNumber, detail.vote.tally]).toEqual(['2025194', '2025194', { 1: { vote: '2025194' } }])
})

test('without the list of issues the picture shows all the same', async () => {
  answers['/gr/a6/issue/currentInfo'] = () => 500
  void detail.load()
  await settle(1000)
  expect([detail.status, detail.issue.issueId, detail.hasNoIssueList, detail.commentedIssue]).toEqual(['ready', 'id-2025194', true, null])
})

test('an unknown issue is asked for twice', async () => {
  answers['/v1/gameTypeNewspaperIssue/getDetailById'] = () => ok({})
  void detail.load()
  await settle()
  expect([detail.status, detail.errorText]).toEqual(['failed', '找不到该期刊'])
  expect(asked('/v1/gameTypeNewspaperIssue/getDetailById').map(({ latestIssueIfClose }) => latestIssueIfClose)).toEqual([0, 1])
})
