import type { PredictionType } from '@/market/types'

/** A prediction that is being written. */
export type Draft = {
  type: PredictionType | null
  /** The narrower question, where the type has some. */
  child: PredictionType | null
  title: string
  /** As typed. */
  price: string
  picks: readonly string[]
}

export const emptyDraft: Draft = { type: null, child: null, title: '', price: '', picks: [] }

/** Another question takes other picks; title and price stay. */
export const withType = (draft: Draft, type: PredictionType | null = null): Draft => ({
  ...draft,
  type,
  child: type?.children?.[0] ?? null,
  picks: [],
})

export const withChild = (draft: Draft, child: PredictionType): Draft => ({ ...draft, child, picks: [] })

/** What says how many to pick, at which price. The values to pick from are always the type's. */
export const ruleOf = ({ type, child }: Draft): Pick<PredictionType, 'playTypeCode'> & { picks: number; least: number; most: number } => {
  const { playTypeCode = '', maxCount, minScore, maxScore } = child ?? type ?? {}
  return { playTypeCode, picks: maxCount ?? 1, least: minScore ?? 0, most: maxScore ?? 0 }
}

export function toggle(draft: Draft, value: string): Draft {
  const { picks } = draft
  if (picks.includes(value)) return { ...draft, picks: picks.filter((pick) => pick !== value) }
  return picks.length < ruleOf(draft).picks ? { ...draft, picks: [...picks, value] } : draft
}

export const canPublish = (draft: Draft): boolean =>
  draft.title !== '' && draft.price !== '' && draft.picks.length > 0 && draft.picks.length === ruleOf(draft).picks

export const canReset = ({ type, child, title, price, picks }: Draft, first: PredictionType | undefined): boolean =>
  type !== (first ?? null) || child !== (type?.children?.[0] ?? null) || title !== '' || price !== '' || picks.length > 0

/** Why a price can't be asked, or an empty text. */
export function priceObjection(draft: Draft): string {
  const { least, most } = ruleOf(draft)
  if (!/^\d+$/.test(draft.price)) return '请输入有效的积分数值'
  if (Number(draft.price) < least) return `积分不能低于${least}`
  return Number(draft.price) > most ? `积分不能高于${most}` : ''
}
