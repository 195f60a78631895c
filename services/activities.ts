import { dayOf, timeOnDay, timeText } from './clock.ts'
import { advertBanner } from './drawings/advert.ts'
import { partnerPage } from './pages/partner.ts'
import { endpoints, type Call, type Subsystem } from './router.ts'

const activities: [name: string, line: string][] = [
  ['冬至汤圆夜', '晒出你家的汤圆，赢 188 积分'],
  ['圣诞愿望树', '写下一个愿望，和彩友一起点亮'],
  ['跨年倒数', '12月31日晚，聊天室不打烊'],
  ['新手训练营', '七天看懂一张图纸'],
  ['图解擂台赛', '三位作者同图竞技，你来投票'],
  ['老友回归礼', '三十天没来的彩友，领 66 积分'],
  ['每周好文', '本周最受欢迎的五篇心得'],
  ['生肖知识问答', '十二道题，全对有奖'],
  ['开奖之夜连麦', '每周六晚九点，语音房见'],
  ['手绘图纸大赛', '把你的灵感画下来'],
  ['中秋团圆签到', '连续签到三天，送月饼徽章'],
  ['国庆七天乐', '每天一个小任务'],
  ['端午划龙舟', '组队积分，前十队有礼'],
  ['我和我的幸运号', '讲讲那个号码的故事'],
  ['春季踏青照片墙', '把春天发到论坛'],
  ['劳动节感谢季', '谢谢每一位写图解的人'],
  ['夏夜乘凉茶话会', '边喝凉茶边看开奖'],
  ['读图马拉松', '一天看完十二张老图'],
  ['彩友故事集', '入选故事装订成册'],
  ['元宵灯谜会', '六十条灯谜，猜中即得积分'],
  ['六周年庆典', '六年同行，感谢有你'],
  ['最佳聊天室评选', '为你常去的房间投一票'],
  ['积分翻倍周末', '周六周日，任务积分加倍'],
]

const DAYS_BETWEEN = 9

/** Some records have the names that messages use. */
function record({ clock, urls }: Call, [name]: [string, string], i: number) {
  const time = timeOnDay(dayOf(clock.now()) - 2 - i * DAYS_BETWEEN, 10)
  const [id, imgPath, url] = [String(i + 1), `activities/${i + 1}.png`, `${urls.web}/activities/${i + 1}`]
  return i % 4 === 3
    ? { id, title: name, siteLogo: imgPath, msgObj: { url }, msgTime: time }
    : { activityId: id, activityName: name, imgPath, url, createTime: timeText(time) }
}

/** What the site invites its users to. */
export const siteActivities: Subsystem = {
  name: 'siteActivities',

  pictures: endpoints({
    'GET /activities/:number.png': ({ params }) => {
      const [title, line] = activities[Number(params.number) - 1] ?? []
      return advertBanner(title && line ? { title, line } : undefined, Number(params.number))
    },
  }),

  web: endpoints({
    'GET /activities/:number': (call) => {
      const { number } = call.params
      const [title, line] = activities[Number(number) - 1] ?? []
      return partnerPage(call, title, `activities/${number}.png`, line)
    },
  }),

  business: endpoints({
    'POST /biz/userActivity/getUserActivity': (call) => {
      const { limit, offset } = call.body.page
      return { list: activities.map((activity, i) => record(call, activity, i)).slice(offset, offset + limit), total: activities.length }
    },
  }),
}
