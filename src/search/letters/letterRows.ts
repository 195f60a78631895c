import type { Count } from '@/base/records'
import { compareTitles, type NewspaperIndexItem, type NewspaperLetterSection } from '@/search/letterIndex'

/** A letter, or one of the newspapers under it. */
export type LetterListRow = { id: string; letter: string; item?: NewspaperIndexItem }

/** Rows that are drawn together, and where they begin and end, in points. */
export type RowBlock = { rows: LetterListRow[]; top: number; bottom: number }

export type LetterRows = {
  blocks: RowBlock[]
  /** Where each letter stands. */
  letters: Map<string, number>
  height: number
}

export const HEADER_HEIGHT = 38
export const ITEM_HEIGHT = 48

/** A quarter of a screen or so. */
const ROWS_IN_BLOCK = 4

/** All rows have known heights, so that nothing has to be measured. */
export function letterRowsOf(sections: readonly NewspaperLetterSection[]): LetterRows {
  const blocks: RowBlock[] = []
  const letters = new Map<string, number>()
  let height = 0
  const add = (row: LetterListRow) => {
    let block = blocks.at(-1)
    if (!block || block.rows.length === ROWS_IN_BLOCK) blocks.push((block = { rows: [], top: height, bottom: height }))
    block.rows.push(row)
    block.bottom = height += row.item ? ITEM_HEIGHT : HEADER_HEIGHT
  }
  for (const { title: letter, data } of [...sections].sort((a, b) => compareTitles(a.title, b.title))) {
    if (!letters.has(letter)) letters.set(letter, height)
    add({ id: `header-${letter}`, letter })
    data.forEach((item, place) => add({ id: `item-${letter}-${place}-${item.newspaperCode ?? item.id ?? place}`, letter, item }))
  }
  return { blocks, letters, height }
}

/** The first letter of which at least half shows; none within a long section. */
export function letterInView(letters: LetterRows['letters'], offset: number, height: number): string | undefined {
  for (const [letter, top] of letters) {
    const middle = top + HEADER_HEIGHT / 2
    if (middle >= offset && middle <= offset + height) return letter
  }
}

/** The issue as users say it: 2026045 is the 45th. */
export const issueCountOf = (issue?: Count): number => Number(String(issue ?? 0).slice(-3)) || 0
