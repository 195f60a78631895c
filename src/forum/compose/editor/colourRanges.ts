/** A stretch of the text in one colour; `end` is the first place after it. Places count UTF-16 units. */
export type ColorRange = { color: string; start: number; end: number }
export type Span = { start: number; end: number }

/** `removed` signs at `start` have given way to `inserted` new ones. */
type Edit = { start: number; removed: number; inserted: number }

export const DEFAULT_COLOR = '#434343'
export const colours = [DEFAULT_COLOR, '#34c759', '#00DDF5', '#529FFD', '#BF36FF', '#F6426C', '#FF2C2C', '#FF8F28'] as const

/** Sorted, without empty ranges, and with neighbours of one colour made one. */
function merge(ranges: ColorRange[]): ColorRange[] {
  const merged: ColorRange[] = []
  for (const range of ranges.filter(({ start, end }) => start < end).sort((a, b) => a.start - b.start)) {
    const last = merged.at(-1)
    if (last && last.color === range.color && range.start <= last.end) {
      merged[merged.length - 1] = { ...last, end: Math.max(last.end, range.end) }
    } else merged.push(range)
  }
  return merged
}

/** What is left of the ranges around a stretch; what lies behind it moves. */
const cutOut = (ranges: ColorRange[], { start, end }: Span, move = 0): ColorRange[] =>
  ranges.flatMap((range) => [
    { ...range, end: Math.min(range.end, start) },
    { ...range, start: Math.max(range.start, end) + move, end: range.end + move },
  ])

export const colourSpan = (ranges: ColorRange[], span: Span, color: string): ColorRange[] =>
  merge([...cutOut(ranges, span), { ...span, color }])

export function applyEdit(ranges: ColorRange[], { start, removed, inserted }: Edit, color: string): ColorRange[] {
  const rest = cutOut(ranges, { start, end: start + removed }, inserted - removed)
  return merge([...rest, { color, start, end: start + inserted }])
}

const isInsidePair = (text: string, place: number): boolean =>
  /[\uD800-\uDBFF]/.test(text.charAt(place - 1)) && /[\uDC00-\uDFFF]/.test(text.charAt(place))

/**
 * Where a text has changed. Input methods replace what they have composed so far again and again, so
 * only the two texts tell. Among equal neighbours ("哈哈哈") the cursor before the change decides.
 */
export function findEdit(before: string, after: string, cursor: Span): Edit {
  const shorter = Math.min(before.length, after.length)
  let start = 0
  while (start < shorter && before[start] === after[start]) start++
  let behind = 0
  while (behind < shorter - start && before.at(-1 - behind) === after.at(-1 - behind)) behind++
  const removed = before.length - start - behind
  const inserted = after.length - start - behind

  const wished = cursor.start < cursor.end ? cursor.start : cursor.start - removed
  const [longer, length] = removed ? [before, removed] : [after, inserted]
  if (!removed || !inserted) while (start > Math.max(wished, 0) && longer[start - 1] === longer[start + length - 1]) start--
  return withWholeSigns(before, after, { start, removed, inserted })
}

/** Half an emoji can't have a colour of its own. */
function withWholeSigns(before: string, after: string, { start, removed, inserted }: Edit): Edit {
  const isCut = isInsidePair(before, start) || isInsidePair(after, start)
  const from = isCut ? start - 1 : start
  const isCutBehind = isInsidePair(before, start + removed) || isInsidePair(after, start + inserted)
  const more = (isCut ? 1 : 0) + (isCutBehind ? 1 : 0)
  return { start: from, removed: removed + more, inserted: inserted + more }
}

export type Segment = { text: string; color: string | null }

/** The whole text, piece by piece; a piece without a colour has never been given one. */
export function segmentsOf(text: string, ranges: ColorRange[]): Segment[] {
  const segments: Segment[] = []
  let place = 0
  for (const { color, start, end } of ranges) {
    segments.push({ text: text.slice(place, start), color: null }, { text: text.slice(start, end), color })
    place = end
  }
  return [...segments, { text: text.slice(place), color: null }].filter((segment) => segment.text !== '')
}

const LASTING_BLANK = '\u00A0'
const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', [LASTING_BLANK]: '&nbsp;' }
const escape = (text: string): string => text.replace(/[&<>\u00A0]/g, (sign) => entities[sign]!)
const toSpan = (text: string, color: string): string => `<span style="color: ${color}">${escape(text)}</span>`

/** HTML makes one blank of several, and none of those that begin a line: numbers would no longer stand in columns. */
const keepBlanks = (text: string): string =>
  text.replace(/(^|[ \n])( +)/g, (_, before: string, blanks: string) => before + LASTING_BLANK.repeat(blanks.length))

/** A text without any colour stays as it is, and readers take it as plain text. One that would look like markup may not. */
export function toHtml(text: string, ranges: ColorRange[]): string {
  if (ranges.length === 0) return /[&<>]/.test(text) ? toSpan(keepBlanks(text), DEFAULT_COLOR) : text
  return segmentsOf(keepBlanks(text), ranges)
    .map((segment) => (segment.color ? toSpan(segment.text, segment.color) : escape(segment.text)))
    .join('')
}
