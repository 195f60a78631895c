import { DVToast } from '@/components/widget/DVToast'
import { lotteryStore } from '@/lottery/LotteryStore'
import type { GameTypeRecord } from '@/lottery/types'
import { serveCalls, type SentCall } from '@/net/fakeServer'
import { ReplayDetail } from './ReplayDetail'

jest.spyOn(console, 'warn').mockImplementation()
jest.spyOn(console, 'info').mockImplementation()
const toast = jest.spyOn(DVToast, 'toast').mockImplementation()

const accept = (data: unknown) => ({ success: true, data })
const replay = { id: 1, issue: '2023009', videoPath: 'a.webm', openCode: '01,02,03,04,05,06,07' }

let answers: Record<string, unknown>
let calls: SentCall[]
let detail: ReplayDetail

const settle = () => new Promise((resolve) => setTimeout(resolve, 20))
const animals = () => detail.replay?.openCode.map(({ pet }) => pet).join('')
const bodyOf = (path: string) => JSON.parse(calls.find(({ url }) => url.endsWith(path))?.body ?? 'null')

beforeEach(() => {
  toast.mockClear()
  lotteryStore.setLotteryCreateData([{ gameTypeCode: 'a6', gameType: 2 } as GameTypeRecord])
  lotteryStore.setChoseLotteryType('a6')
  answers = {
    'issueReplayVideo/list': accept({ list: [replay] }),
    'allTopic/2': {
      data: [
        { id: 1, postType: 'p', postUserId: 'u1', modifyTime: 0 },
        { id: 2, postType: 'g', postUserId: 'u1' },
        { id: 3, postUserId: 'u2' },
      ],
    },
    'relationship/batch-get': accept([{ targetUserId: 'u1', relationFlag: '2' }]),
    topicCountInfo: accept([{ id: '2', likeCount: 5, threadCount: 4 }]),
  }
  calls = serveCalls(({ url }) => Object.entries(answers).find(([path]) => url.endsWith(path))?.[1] ?? 404)
  detail = new ReplayDetail()
})
afterEach(() => lotteryStore.setChoseLotteryType(null))

test("the animals are those of the draw's lunar year", async () => {
  // Drawn on 9 January 2023, a fortnight before the year of the rabbit.
  answers['a6/issue/2023/2023009'] = {
    year: 2023,
    issue: '2023009',
    openCode: replay.openCode,
    openTimeStamp: Date.parse('2023-01-09T21:32:00+08:00'),
  }
  await detail.loadReplayDetail('2023009')
  expect(animals()).toBe('虎牛鼠猪狗鸡猴')

  delete answers['a6/issue/2023/2023009']
  await detail.loadReplayDetail('2023009')
  expect(animals()).toBe('兔虎牛鼠猪狗鸡')
})

test('posts show at once, then whom the user follows and how they fare', async () => {
  await detail.loadReplayDetail('2023009')
  expect(detail.topics.posts.map(({ isFollow, likeCount }) => [isFollow, likeCount])).toEqual([
    ['n', 0],
    ['n', 0],
    ['n', 0],
  ])
  await settle()
  expect(detail.topics.posts.map(({ isFollow, likeCount, replyCount }) => [isFollow, likeCount, replyCount])).toEqual([
    ['y', 0, 0],
    ['y', 5, 4],
    ['n', 0, 0],
  ])
  expect(bodyOf('relationship/batch-get')).toEqual({ targetUserIdList: ['u1', 'u2'], direct: '1' })

  detail.topics.setFollow('u1', 'n')
  expect(detail.topics.posts.every(({ isFollow }) => isFollow === 'n')).toBe(true)
})

test('a refusal leaves the page usable, a failure asks for another try', async () => {
  answers['issueReplayVideo/list'] = { success: false, errMessage: '回放维护中' }
  await detail.loadReplayDetail('2023009')
  expect([detail.isLoading, detail.errorText, detail.replay, toast.mock.calls]).toEqual([false, '', null, [['回放维护中']]])

  answers['issueReplayVideo/list'] = 'down'
  await detail.loadReplayDetail('2023009')
  expect(detail.errorText).toBe('网络异常')

  await detail.loadReplayDetail(undefined)
  expect([detail.isLoading, detail.errorText]).toEqual([false, '找不到这一期'])
})

test('a second press on the posts tab does not double the posts', async () => {
  void detail.topics.kvBbsForumPostListPress(2)
  await detail.topics.kvBbsForumPostListPress(2)
  await settle()
  expect(detail.topics.posts).toHaveLength(3)
})
