import type { GalleryItem, GameTypeRecord } from '@/base/records'
import { lotteryStore } from '@/lottery/LotteryStore'
import { request } from '@/net/client'
import { NewspaperFeed } from './NewspaperFeed'
import { loadRecommended } from './recommendedNewspapers'

jest.mock('@/net/client', () => ({ request: jest.fn() }))
jest.mock('./recommendedNewspapers', () => ({ loadRecommended: jest.fn() }))

const [A6, HK6] = [2, 1]
const series = { seriesCode: 's1', seriesName: '跑狗', gameType: String(A6) }
const send = jest.mocked(request)
const recommend = jest.mocked(loadRecommended)

/** Newspapers with the ids from `first` on. */
const papers = (count: number, first = 1): GalleryItem[] =>
  Array.from({ length: count }, (_, index) => ({ targetId: String(first + index) }))
const reply = (list?: GalleryItem[]) => ({ success: Boolean(list), data: list && { list } })
const questions = () => send.mock.calls.map(([, search]) => search)
const settle = () => new Promise((resolve) => setImmediate(resolve))

/** An answer that comes when the test says so. */
function later<Answer>() {
  let arrive = (_answer: Answer) => {}
  const answer = new Promise<Answer>((resolve) => (arrive = resolve))
  return { answer, arrive: (value: Answer) => (arrive(value), settle()) }
}

let feed: NewspaperFeed
const ids = () => feed.items.map(({ targetId }) => Number(targetId))
const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index)

async function open(recommended: GalleryItem[] | null) {
  recommend.mockResolvedValueOnce(recommended)
  feed = new NewspaperFeed()
  feed.startLottery('88', 'a6')
  await settle()
}

async function loadMore() {
  feed.loadMore()
  await settle()
}

beforeEach(() => {
  recommend.mockReset()
  send.mockReset().mockResolvedValue(reply([]))
  const games = [
    { gameTypeCode: 'a6', gameType: A6 },
    { gameTypeCode: 'hk6', gameType: HK6 },
  ]
  lotteryStore.setLotteryCreateData(games as GameTypeRecord[])
})

test('behind the recommended newspapers come all others of the lottery', async () => {
  await open(papers(25))
  expect([feed.items.length, send.mock.calls.length]).toEqual([25, 0])

  send.mockResolvedValueOnce(reply(papers(10, 26))).mockResolvedValueOnce(reply(papers(3, 36)))
  await loadMore()
  await loadMore()
  expect(questions()).toEqual([1, 2].map((page) => ({ gameType: A6, page, size: 10 })))
  expect([ids(), feed.hasMore]).toEqual([range(1, 38), false])
})

test('no newspaper shows twice, and pages of known ones are passed over', async () => {
  await open(papers(10))
  send.mockResolvedValueOnce(reply(papers(10))).mockResolvedValueOnce(reply(papers(10, 9)))
  await loadMore()
  expect(ids()).toEqual(range(1, 18))

  send.mockClear().mockResolvedValue(reply(papers(10)))
  await loadMore()
  expect([send.mock.calls.length, feed.hasMore]).toEqual([1, false])
})

test('a lottery without recommended newspapers shows all that it has', async () => {
  send.mockResolvedValueOnce(reply(papers(10)))
  await open([])
  expect([ids(), questions(), feed.isLoading]).toEqual([range(1, 10), [{ gameType: A6, page: 1, size: 10 }], false])
})

test('the end asks for each page once, and again only when the page was lost', async () => {
  await open(papers(1))
  send.mockResolvedValueOnce(reply(papers(10)))
  feed.selectSeries(series)
  await settle()
  send.mockRejectedValueOnce(new Error('down')).mockResolvedValueOnce(reply(papers(10, 11)))
  feed.loadMore()
  await loadMore()
  expect([ids(), feed.isFailed, feed.hasMore]).toEqual([range(1, 10), true, true])
  await loadMore()
  expect(ids()).toEqual(range(1, 20))
  expect(questions()).toEqual([1, 2, 2].map((page) => ({ seriesCode: 's1', gameType: A6, page, size: 10 })))

  send.mockResolvedValueOnce(reply())
  await loadMore()
  expect([ids().length, feed.hasMore]).toEqual([20, false])
})

test('a series keeps the former cards until its own arrive, and its late answer changes nothing', async () => {
  await open(papers(3))
  const { answer, arrive } = later<ReturnType<typeof reply>>()
  send.mockReturnValueOnce(answer)
  feed.selectSeries(series)
  expect(ids()).toEqual([1, 2, 3])

  feed.selectSeries({ seriesCode: '推荐', seriesName: '推荐' })
  await arrive(reply(papers(10, 100)))
  expect([ids(), feed.isRecommended]).toEqual([[1, 2, 3], true])
})

test('a series that does not come leaves no other cards in its place, and is asked for again', async () => {
  await open(papers(3))
  send.mockRejectedValueOnce(new Error('down')).mockResolvedValueOnce(reply(papers(2, 100)))
  feed.selectSeries(series)
  await settle()
  expect(feed).toMatchObject({ items: [], isFailed: true })
  feed.retry()
  await settle()
  expect(ids()).toEqual([100, 101])
})

test('recommended newspapers that come behind a chosen series wait there', async () => {
  const { answer, arrive } = later<GalleryItem[]>()
  recommend.mockReturnValueOnce(answer)
  feed = new NewspaperFeed()
  feed.startLottery('88', 'a6')
  send.mockResolvedValueOnce(reply(papers(3, 100)))
  feed.selectSeries(series)
  await arrive(papers(5))
  expect(ids()).toEqual([100, 101, 102])
  feed.showRecommended()
  expect([ids(), recommend.mock.calls.length]).toEqual([range(1, 5), 1])
})

test('another lottery leaves nothing of the former one, not even its series', async () => {
  await open(papers(12))
  feed.takeSeries([series])
  feed.applyFilter({
    page: 1,
    size: 10,
    year: 2025,
    issue: 2025123,
    isColorfulType: '全部',
    tagSelected: [{ text: '心水' }, { text: '热门' }],
    seriesCodeData: series,
  })
  expect(questions()).toEqual([{ page: 1, size: 10, seriesCode: 's1', issue: 2025123, year: 2025, likeCount: 1, isHot: 'y' }])
  expect(feed.chips).toEqual(['第2025123期', '彩色', '黑白', '心水', '热门'])

  recommend.mockResolvedValueOnce(null)
  feed.startLottery('88', 'hk6')
  feed.takeSeries([series])
  expect(feed).toMatchObject({ items: [], chips: [], menu: [{ seriesCode: '推荐' }], isWaiting: true, isRecommended: true })
  await settle()
  expect(feed).toMatchObject({ items: [], isFailed: true })

  recommend.mockResolvedValueOnce(papers(2))
  feed.retry()
  await settle()
  expect([ids(), feed.isFailed]).toEqual([[1, 2], false])
})

test('a like given elsewhere shows on every card of the newspaper', async () => {
  await open([
    { targetId: '5', totalLikeCount: 5, likeCount: 5 },
    { issueId: '6', likeNum: 5 },
    { targetId: '7', likeNum: 5 },
  ])
  feed.changeLikeCount({ targetId: 5, likeCount: 6 })
  feed.changeLikeCount({ targetId: '6', likeCount: 6 })
  feed.changeLikeCount({ targetId: '', likeCount: 9 })
  const expected = [{ totalLikeCount: 6, likeCount: 5 }, { totalLikeCount: 6, likeCount: 6 }, { likeNum: 5 }]
  expect(feed.items).toMatchObject(expected)
  feed.showRecommended()
  expect(feed.items).toMatchObject(expected)
})
