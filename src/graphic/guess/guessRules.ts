import type { GuessRequest, PredictionType } from '@/market/types'

/** The drawn numbers in their order. */
export const positions = ['正一', '正二', '正三', '正四', '正五', '正六', '特码']

/** These ask for one drawn number, so they need to know which. */
export const hasPosition = (type?: PredictionType): boolean => ['单双', '波色', '大小'].includes(type?.predictionTypeName ?? '')

type Bet = { type: PredictionType; picks: readonly string[]; position: number; issueId: string; fromIp: string }

/** What the service takes. `position` is a place in `positions`. */
export const guessRequestOf = ({ type, picks, position, issueId, fromIp }: Bet): GuessRequest => ({
  bizFlag: 't',
  fromIp,
  playTypeCode: type.playTypeCode,
  predict: [...picks],
  bizId: issueId,
  playTypeCheckNumberCode: hasPosition(type) ? position + 1 : '1',
  playTypeSubCode: type.children?.find(({ maxCount }) => maxCount === picks.length)?.playTypeCode ?? '0',
})
