import type { TipMessage } from './colourRuns'

const content =
  '每日19.00-20.00-21.00将在本图库发送500-5000元红包！红包金额可1比1兑换成Pelmar平台现金！ 聊天室内寻找Pelmar客服，将获得解料参赛资格！ 一等奖888奖金！【一肖一码中特】 二等奖588奖金！【一肖中特】 三等奖388奖金！【二肖中特】 投票活动 投中特肖【58奖金】 投中平特【28奖金】 聊天室【红包，六合计划，活动】 本次活动由Pelmar集团提供！'
const contentColor = '#000000'
const red = { content: '換色', color: '#ff0000' }

export const builtInTips: readonly TipMessage[] = [
  { id: 1, content, contentColor, changeData: [red, { content: '訊息', color: '#00ff00' }] },
  { id: 2, content, contentColor, changeData: [red] },
]
