/** A question about a draw that readers can bet on. */
export type PlayType = {
  predictionTypeName: string
  playTypeCode: string
  minCount?: number
  maxCount?: number
  optionList?: string[]
  /** The same question with a fixed number of picks. */
  children?: PlayType[]
}

/** The drawn numbers in their order. */
export const positions = ['正一', '正二', '正三', '正四', '正五', '正六', '特码']

/** These ask for one drawn number, so they need to know which. */
export const hasPosition = (type?: PlayType): boolean => ['单双', '波色', '大小'].includes(type?.predictionTypeName ?? '')

/** Services leave out what is 1. */
export const limitsOf = (type?: PlayType) => ({ least: type?.minCount || 1, most: type?.maxCount || 1 })

export function togglePick(picks: readonly string[], option: string, most: number): string[] {
  if (picks.includes(option)) return picks.filter((pick) => pick !== option)
  return picks.length < most ? [...picks, option] : [...picks]
}

type Bet = { type: PlayType; picks: readonly string[]; position: number; issueId: string; fromIp: string }

/** What the service takes. `position` is a place in `positions`. */
export const guessRequestOf = ({ type, picks, position, issueId, fromIp }: Bet) => ({
  bizFlag: 't',
  fromIp,
  playTypeCode: type.playTypeCode,
  predict: picks,
  bizId: issueId,
  playTypeCheckNumberCode: hasPosition(type) ? position + 1 : '1',
  playTypeSubCode: type.children?.find(({ maxCount }) => maxCount === picks.length)?.playTypeCode ?? '0',
})
