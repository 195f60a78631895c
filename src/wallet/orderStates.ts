import type { Count } from '@/base/records'
import { textOf } from '@/base/texts'

/** One top-up order. */
export type PayOrderRecord = {
  payOrderId?: string
  /** Of the payment service; may be empty. */
  paySerialNo?: string
  /** Yuan. */
  amount?: Count
  score?: Count
  state?: Count
  createTime?: Count
}

export type OrderLabel = { text: string; color: string }

const DARK = '#434343'
const GREEN = '#34C759'
const RED = '#FC7E7E'

export const orderLabels: OrderLabel[] = [
  { text: '发起付款待验证', color: DARK },
  { text: '已经验证，等待付款', color: DARK },
  { text: '充值成功', color: GREEN },
  { text: '支付超时', color: RED },
  { text: '支付异常', color: RED },
  { text: '人工到账', color: GREEN },
  { text: '订单已取消', color: RED },
]

const unknownLabel: OrderLabel = { text: '未知状态', color: DARK }

/** States arrive as numbers or as digit texts. */
const stateOf = (state: unknown): number => (textOf(state) === '' ? NaN : Number(state))

export const labelOf = (labels: OrderLabel[], state: unknown, otherwise = unknownLabel): OrderLabel => labels[stateOf(state)] ?? otherwise

export const isWaiting = ({ state }: PayOrderRecord): boolean => stateOf(state) === 0 || stateOf(state) === 1

/** Its points never came. */
export const isLost = ({ state }: PayOrderRecord): boolean => [3, 4, 6].includes(stateOf(state))
