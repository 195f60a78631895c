import { Refusal } from './router.ts'

/** What the app's own field for a post takes, its colours not counted. */
const LONGEST_TEXT = 10_000
const LONGEST_HTML = 100_000

/** Refuses what is longer than the field of the app in which it would have been written. */
export function checkLength(text: string, most = LONGEST_TEXT): void {
  if (text.length > most) throw new Refusal('400', `最多${most}个字`)
}

export const plainText = (html: string): string => html.replace(/<[^<>]*>/g, '').replace(/&\w+;/g, ' ')

export function checkHtml(html: string): void {
  checkLength(html, LONGEST_HTML)
  checkLength(plainText(html))
}
