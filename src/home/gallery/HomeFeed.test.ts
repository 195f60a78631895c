import type { GalleryItem } from '@/app/base/records'
import { request } from '@/net/client'
import { HomeFeed } from './HomeFeed'

jest.mock('@/net/client', () => ({ request: jest.fn() }))

const A6 = 2
const series = { seriesCode: 's1', seriesName: '跑狗' }
const send = jest.mocked(request)

/** Newspapers with the ids from `first` on. */
const papers = (count: number, first = 1): GalleryItem[] =>
  Array.from({ length: count }, (_, index) => ({ targetId: String(first + index) }))
const reply = (list?: GalleryItem[]) => ({ success: Boolean(list), data: list && { list } })
const questions = () => send.mock.calls.map(([, search]) => search)
const settle = () => new Promise((resolve) => setImmediate(resolve))

let feed: HomeFeed
const ids = () => feed.items.map(({ targetId }) => Number(targetId))
const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index)

async function loadMore() {
  feed.loadMore()
  await settle()
}

beforeEach(() => {
  send.mockReset().mockResolvedValue(reply([]))
  jest.spyOn(console, 'warn').mockImplementation()
  feed = new HomeFeed()
  feed.startLottery(A6)
})

test('the recommended newspapers come ten at a time, and after them all others of the lottery', async () => {
  feed.setRecommended(papers(25))
  const counts = [feed.items.length]
  for (let arrival = 0; arrival < 2; arrival++) {
    await loadMore()
    counts.push(feed.items.length)
  }
  expect([counts, send.mock.calls.length]).toEqual([[10, 20, 25], 0])

  send.mockResolvedValueOnce(reply(papers(10, 26))).mockResolvedValueOnce(reply(papers(3, 36)))
  await loadMore()
  await loadMore()
  expect(questions()).toEqual([1, 2].map((page) => ({ gameType: A6, page, size: 10 })))
  expect([ids(), feed.hasMore]).toEqual([range(1, 38), false])
})

test('no newspaper shows twice, and pages of known ones are passed over', async () => {
  feed.setRecommended(papers(10))
  send.mockResolvedValueOnce(reply(papers(10))).mockResolvedValueOnce(reply(papers(10, 9)))
  await loadMore()
  expect(ids()).toEqual(range(1, 18))

  send.mockClear().mockResolvedValue(reply(papers(10)))
  await loadMore()
  expect([send.mock.calls.length, feed.hasMore]).toEqual([1, false])
})

test('the end asks for each page once, and again only when the page was lost', async () => {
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
  feed.setRecommended(papers(3))
  let arrive = (_reply: unknown) => {}
  send.mockReturnValueOnce(new Promise((resolve) => (arrive = resolve as typeof arrive)))
  feed.selectSeries(series)
  expect(ids()).toEqual([1, 2, 3])

  feed.selectSeries({ seriesCode: '推荐', seriesName: '推荐' })
  arrive(reply(papers(10, 100)))
  await settle()
  expect([ids(), feed.isRecommended]).toEqual([[1, 2, 3], true])
})

test('recommended newspapers that come again, or behind a chosen series, move nothing', async () => {
  feed.setRecommended(papers(30))
  feed.loadMore()
  feed.setRecommended(papers(30))
  expect(feed.items).toHaveLength(20)

  send.mockResolvedValueOnce(reply(papers(3, 100)))
  feed.selectSeries(series)
  await settle()
  feed.setRecommended(papers(5))
  expect(ids()).toEqual([100, 101, 102])
  feed.showRecommended()
  expect(ids()).toEqual(range(1, 5))
})

test('another lottery leaves nothing of the former one', async () => {
  feed.setRecommended(papers(12))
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

  feed.startLottery(1)
  expect(feed).toMatchObject({ items: [], chips: [], recommended: null, isRecommended: true, marked: { seriesCode: '推荐' } })
  await settle()
  expect(feed.items).toEqual([])
})

test('a like given elsewhere shows on every card of the newspaper', () => {
  feed.setRecommended([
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
