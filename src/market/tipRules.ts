/** What a tip may be: the user's points, and the site's limits. */
export type TipLimits = { balance: number; min: number; max: number }

/** What stays of a typed amount. */
export const cleanAmount = (text: string): string => (/\D/.test(text) ? text.replace(/[^\d.]/g, '') : text)

/** The whole number that a text begins with. */
export const amountOf = (text: string): number => parseInt(text, 10)

const SHORT_OF_POINTS = '积分余额不足，去充值'

/** Why an amount can't be given, or an empty text. */
export function tipObjection(amount: number, { balance, min, max }: TipLimits): string {
  if (amount > balance) return SHORT_OF_POINTS
  return amount >= Math.max(1, min) && amount <= max ? '' : `请输入${min}到${max}之间的积分`
}

export const isShortOfPoints = (objection: string): boolean => objection === SHORT_OF_POINTS
