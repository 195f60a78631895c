import { recordsOf } from '@/base/recordsOf'
import { textOf } from '@/base/texts'
import type { QueryCondition } from './conditions'

type LotteryDataCell = { value: string; right: number }

/** A draw as the partner sends it: "2025-088", six numbers and the special one. */
type LotteryDataRow = { yearAndTerm: string } & Record<'special' | `normal${1 | 2 | 3 | 4 | 5 | 6}`, LotteryDataCell>

/** The same as the table shows it. */
export type LotteryRow = { term: string; cells: { value: string; isHit: boolean }[] }

const columns = ['normal1', 'normal2', 'normal3', 'normal4', 'normal5', 'normal6', 'special'] as const

export const lotteryRowsOf = (data: unknown): LotteryRow[] =>
  recordsOf<Partial<LotteryDataRow>>(data).map((row) => ({
    term: textOf(row.yearAndTerm).split('-')[1] ?? '',
    cells: columns.map((name) => ({ value: textOf(row[name]?.value), isHit: Number(row[name]?.right) === 1 })),
  }))

export const hasHit = ({ cells }: LotteryRow): boolean => cells.some(({ isHit }) => isHit)

export type HitColour = 'SearchLottery_red' | 'SearchLottery_blue' | 'SearchLottery_green'

const colours: readonly HitColour[] = ['SearchLottery_red', 'SearchLottery_blue', 'SearchLottery_green']

/** Several values have a colour each, in the order in which they were chosen. */
export const hitColour = (value: string, { searchValue }: QueryCondition): HitColour =>
  colours[searchValue.split(',').indexOf(value)] ?? colours[0]!
