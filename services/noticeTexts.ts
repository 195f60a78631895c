import { dayOf, timeOnDay } from './clock.ts'

type Notice = { title: string; content: string; sent_at: number }

const DAY_MS = 86_400_000

/** "{日}" is the day on which it was written. */
const texts: [title: string, content: string][] = [
  ['欢迎加入 Mirevo', '<p>这里有每期最新的图纸、图解和高手心得。</p><p>先选好常看的彩种，再关注几位聊得来的彩友，首页就热闹了。</p>'],
  [
    '发帖请守三条约定',
    '<p>一、不发广告和联系方式；二、不冒充官方；三、转载请注明出处。</p><p>违反的帖子会被收起，多次违反的账号将被禁言七天。</p>',
  ],
  ['签到奖励调整', '<p>{日}起，连续签到第七天的奖励提高到平日的两倍。</p><p>中断后从第一天重新计算，记得每天来报到。</p>'],
  ['图纸更新时间说明', '<p>新一期图纸在上一期开奖结束后陆续上架，通常当晚十点前全部更新。</p><p>若图片一时没出来，下拉刷新即可。</p>'],
  ['聊天室文明公约', '<p>房主可以把刷屏、骂人的成员请出房间。</p><p>被请出后，须由房主重新邀请才能发言。</p>'],
  ['高手论坛新增“精选”', '<p>编辑每天从论坛里挑出条理清楚、有历史数据支持的帖子，打上“精选”标记。</p><p>入选的作者获得 50 积分。</p>'],
  ['竞选专家报名开始', '<p>{日}起接受报名，为期两周。</p><p>用自己的号码参加比拼，命中率最高的前十名成为认证专家。</p>'],
  ['关于理性参考的提醒', '<p><b>所有图解与心水只是个人看法，不构成任何建议。</b></p><p>请量力而行，未满十八岁请勿参与。</p>'],
  ['语音房上线', '<p>找一间感兴趣的房间，上麦就能和大家一起看图聊天。</p><p>不想说话也没关系，坐在台下听也很有意思。</p>'],
  ['系统维护通知', '<p>{日}凌晨三点至三点半进行维护，期间暂时不能发帖和评论。</p><p>已经写好的草稿会保留在手机里。</p>'],
  [
    '六周年海报征集',
    '<p style="width: 80%">用一张图说说你和彩友的故事。</p><img src="/posters/local.png"><p>入选作品会挂在首页，作者获得 888 积分。</p>',
  ],
  ['防骗提示', '<p>Mirevo 不会以任何理由索要密码或验证码，也不会私下让您转账。</p><p>遇到可疑消息，请截图发给在线客服。</p>'],
  [
    '图解作者榜更新',
    '<p>上月获得喜欢最多的十位图解作者已经公布，在“排行榜”里可以看到他们。</p><p>恭喜各位，也谢谢每一位认真写图解的人。</p>',
  ],
  ['新增香港与台湾彩种', '<p>首页顶部的彩种栏可以左右滑动。</p><p>点“全部”能看到所有彩种和它们的开奖时间。</p>'],
  ['收藏夹使用小技巧', '<p>看到值得回头再读的帖子，点一下星星就好。</p><p>它们都在“我的 - 收藏”里，按时间排好。</p>'],
  ['节日值班安排', '<p>{日}在线客服的服务时间为上午十点到晚上十点。</p><p>其余时间留言，第二天一早就会回复。</p>'],
  ['幽默猜测开奖了', '<p>上一期猜中的彩友共有 37 位，积分已经到账。</p><p>新一期的图片和视频已经上架，欢迎来猜。</p>'],
  ['邀请好友有礼', '<p>每邀请一位好友注册，双方各得 20 积分。</p><p>邀请码在“我的频道 - 邀请好友”里。</p>'],
]

const ROUNDS = 2
const DAYS_BETWEEN = 4

const dateOf = (time: number): string => {
  const date = new Date(time + 8 * 3_600_000)
  return `${date.getUTCMonth() + 1}月${date.getUTCDate()}日`
}

/** The notices of the last months, the oldest first. Those of the first round speak of the year before. */
export const noticesAt = (now: number): Notice[] =>
  Array.from({ length: texts.length * ROUNDS }, (_, i) => {
    const [title, content] = texts[i % texts.length]!
    const sent_at = timeOnDay(dayOf(now), 0) - (texts.length * ROUNDS - i) * DAYS_BETWEEN * DAY_MS + (10 + (i % 9)) * 3_600_000
    const isOld = i < texts.length
    return { title: isOld ? `${title}（往期）` : title, content: content.replaceAll('{日}', dateOf(sent_at + DAY_MS)), sent_at }
  })
