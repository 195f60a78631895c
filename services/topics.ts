import type { ForumPost } from '@/app/base/records'
import type { Database } from './database.ts'
import { dice } from './dice.ts'
import { drawsUntilNext } from './drawSchedule.ts'
import { lotteries, lotteryOf, type Lottery } from './lotteries.ts'
import { solutionText } from './newspaperTalk.ts'
import { countLikes } from './reactions.ts'
import { endpoints, type Environment, type Subsystem } from './router.ts'

/** A post as the lists of topics show it. */
type Topic = Partial<ForumPost> & { id: string; gameType: number }

const LISTED = 30
const FOUND = 90
const PAGE = 20
const HOUR = 3_600_000

const titles = [
  '本期重点关注的三个生肖',
  '跑狗图里的隐藏线索',
  '十期走势小结',
  '特码波色怎么看',
  '挂牌四字的几种解法',
  '平特一肖个人心得',
  '从遗漏表找号码',
  '单双大小全面分析',
  '这期的玄机诗很有意思',
  '五行角度看本期',
]

function topicOf({ db, clock }: Environment, lottery: Lottery, number: number): Topic {
  const id = `${lottery.type}${String(number).padStart(4, '0')}`
  const chance = dice(`topic ${id}`)
  const authors = db.all<{ user_id: string; nickname: string; avatar: string }>('SELECT * FROM users WHERE talent = 2 ORDER BY user_id')
  const author = chance.pick(authors)
  const pictures = chance.chance(0.5) ? chance.whole(1, 4) : 0
  const firstPicture = chance.whole(1, 400)
  return {
    id,
    postType: chance.chance(0.75) ? 'p' : 'g',
    postUserId: author.user_id,
    nickname: author.nickname,
    avatar: author.avatar,
    title: chance.pick(titles),
    postContent: solutionText(chance),
    modifyTime: clock.now() - number * HOUR - chance.whole(0, HOUR),
    shortIssue: drawsUntilNext(lottery, clock.now())[0]?.issue.slice(4),
    attachments: Array.from({ length: pictures }, (_, i) => ({ url: `newspaper/${firstPicture + i}.png`, fileType: 'p' })),
    gameType: lottery.type,
    gameTypeCode: lottery.code,
    isHot: chance.chance(0.2) ? 'y' : 'n',
    isTop: number === 1 ? 'y' : 'n',
    isSelected: chance.chance(0.15) ? 'y' : 'n',
  }
}

const topics = (environment: Environment, lottery: Lottery, first: number, count: number) =>
  Array.from({ length: count }, (_, i) => topicOf(environment, lottery, first + i))

function countsOf(db: Database, id: string) {
  const { whole } = dice(`counts ${id}`)
  return {
    id,
    likeCount: whole(3, 2_400) + countLikes(db, 'p', id),
    threadCount: whole(0, 180),
    favoriteCount: whole(0, 900),
    readCount: whole(900, 64_000),
  }
}

/** What the expert forum's lists of topics show. */
export const forumTopics: Subsystem = {
  name: 'topics',

  kv: endpoints({
    'GET /:site/post/allTopic/:gameType': (call) => {
      const wanted = call.params.gameType === 'all' ? lotteries.slice(0, 2) : [lotteryOf(call.params.gameType)]
      return { data: wanted.flatMap((lottery) => topics(call, lottery, 1, LISTED)) }
    },
  }),

  business: endpoints({
    'POST /biz/bbsForumPost/topicCountInfo': ({ db, body }) =>
      body.items.map((item) => countsOf(db, String((item as { id?: unknown } | null)?.id ?? ''))),

    'POST /biz/search/topic/query': (call) => {
      const first = Number(call.body.text('scrollId')) || 1
      const list = topics(call, lotteryOf(call.body.text('gameType')), first, Math.min(PAGE, FOUND - first))
      return { list, scrollId: String(first + list.length) }
    },
  }),
}
