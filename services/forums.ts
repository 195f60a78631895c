import type { ForumPost, SiteRecord } from '@/base/records'
import { dayOf, timeOnDay, timeText } from './clock.ts'
import { dice } from './dice.ts'
import { drawsUntilNext, lastFinished, type Draw } from './drawSchedule.ts'
import { flag } from './flag.ts'
import { siteLogo } from './drawings/siteLogo.ts'
import { lotteries, type Lottery } from './lotteries.ts'
import { numberInfo, zodiacs } from './numberAttributes.ts'
import { partnerPage } from './pages/partner.ts'
import { endpoints, type Environment, type Subsystem } from './router.ts'

const forumSites = [
  '濠江论坛',
  '香江论坛',
  '彩民之家',
  '六合社区',
  '财神论坛',
  '图库大全',
  '天机论坛',
  '红姐论坛',
  '莲花论坛',
  '心水联盟',
  '老船长论坛',
  '九龙论坛',
  '金多宝论坛',
  '玄机阁',
  '彩经网',
  '跑狗论坛',
  '四方论坛',
  '福星论坛',
]
const toolSites = [
  '号码助手',
  '走势大师',
  '彩票百科',
  '开奖直播',
  '生肖查询',
  '数据工坊',
  '彩民日历',
  '图纸扫描',
  '波色速查',
  '遗漏统计',
  '五行排盘',
  '历史开奖',
  '开奖提醒',
  '挂牌大全',
  '玄机诗库',
  '属性对照',
  '彩民问答',
  '图库导航',
  '尾数分析',
  '合数计算',
]

const nameOf = ({ folder, number }: { folder: string; number: string }): string | undefined =>
  (folder === 'forum' ? forumSites : toolSites)[Number(number) - 1]

const siteRecords = ({ urls }: Environment, names: string[], folder: string): SiteRecord[] =>
  names.map((siteName, i) => {
    const { sample, chance } = dice(`${folder} ${siteName}`)
    const others = sample(lotteries.slice(2), 2).map(({ type }) => type)
    return {
      siteId: `${folder}-${i + 1}`,
      siteName,
      siteLogo: `sites/${folder}/${i + 1}.png`,
      siteUrl1: `${urls.web}/sites/${folder}/${i + 1}`,
      focusGameType: [...(i % 4 ? [2] : []), ...(i % 3 ? [1] : []), ...others].sort().join(),
      isRecommended: flag(chance(0.4)),
      isSelected: flag(chance(0.4)),
      isHot: flag(chance(0.4)),
    }
  })

const groups = {
  recommend: [{ groupName: '寻宝', forumList: [{ forumId: 'treasure', forumName: '寻宝专区' }] }],
  userPublic: [{ groupName: '淘料', forumList: [{ forumId: 'userPublic', forumName: '彩民淘料' }] }],
  lottery: [{ groupName: '开奖', forumList: [{ forumId: 'betting', forumName: '开奖直播区' }] }],
}

const BETTING_POSTS_PER_GAME = 12

/** Forecasts of the last draws; the ones that came true wear a badge. */
function bettingPosts(lottery: Lottery, now: number): ForumPost[] {
  const finished = lastFinished(lottery, now)
  return drawsUntilNext(lottery, now)
    .slice(0, BETTING_POSTS_PER_GAME)
    .map((draw, i) => bettingPost(lottery, draw, draw.opensAt <= finished.opensAt, i))
}

function bettingPost(lottery: Lottery, draw: Draw, isDrawn: boolean, position: number): ForumPost {
  const { sample, whole } = dice(`betting ${lottery.code} ${draw.issue}`)
  const special = numberInfo(draw.numbers, draw.opensAt)[6]
  // The three best are among the six, and those among the nine.
  const best = sample(zodiacs, 9)
  const lines = [3, 6, 9].map((count) => {
    const animals = best.slice(0, count)
    const hit = isDrawn && animals.includes(special?.shengxiao ?? '')
    const badge = hit ? '<span style="color: red;">中奖</span>' : ''
    return `<p><span style="font-size: 1.0rem;">${draw.issue.slice(4)}期 ${count}肖：【${animals.join('')}】</span>${badge}</p>`
  })
  const result = isDrawn ? `开：${special?.shengxiao}${special?.num}` : '开：？00'
  return {
    postId: `betting-${lottery.code}-${draw.issue}`,
    postUserId: '1',
    forumId: 'betting',
    title: `${lottery.shortName}${draw.issue.slice(4)}期 ${['三六九肖', '精选生肖', '稳中求胜'][position % 3]}`,
    postContent: `${lines.join('')}<p>${result}</p>`,
    postTime: timeText(timeOnDay(dayOf(draw.opensAt), whole(9, 18), whole(0, 59))),
    postGametypeRef: lottery.type,
    gameTypeName: lottery.code,
    postYear: draw.year,
    postIssue: draw.issue,
  }
}

/** The directories of forums and sites, and the forums' groups. */
export const forums: Subsystem = {
  name: 'forums',

  pictures: endpoints({
    'GET /sites/:folder/:number.png': ({ params }) => siteLogo(nameOf(params)),
  }),

  web: endpoints({
    'GET /sites/:folder/:number': (call) => {
      const { folder, number } = call.params
      return partnerPage(call, nameOf(call.params), `sites/${folder}/${number}.png`, '图纸、心水、走势，彩友都在这里聊')
    },
  }),

  kv: endpoints({
    'GET /tk/bbsSiteList/:site': (call) => ({ data: siteRecords(call, forumSites, 'forum') }),
    'GET /tk/websiteList/:site': (call) => ({ data: siteRecords(call, toolSites, 'tool') }),
    'GET /bbs/:site/recommend/detail': () => ({ data: groups.recommend }),
    'GET /bbs/:site/userPublic/detail': () => ({ data: groups.userPublic }),
    'GET /bbs/:site/lottery/detail': () => ({ data: groups.lottery }),
    'GET /bbs/:site/forum/:forumId': ({ params, clock }) =>
      params.forumId === 'betting' ? { data: lotteries.flatMap((lottery) => bettingPosts(lottery, clock.now())) } : undefined,
  }),
}
