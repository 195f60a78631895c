import { animalType } from '@/base/lotteryTables'
import type { Count, VoteTally } from '@/base/records'

/** One zodiac animal of a tally. */
export type VoteOption = {
  /** What the service calls it. */
  animal: string
  vote?: Count
  rate?: number
}

/** In the order of the zodiac: services number the animals, and a record keeps its numbers in order. */
export const voteOptions = (tally: VoteTally): VoteOption[] =>
  Object.entries(tally).flatMap(([animal, votes]) => (typeof votes === 'object' && votes ? [{ ...votes, animal }] : []))

export const animalName = (position: number): string => animalType[position] ?? ''

export const percentage = (rate?: number): string => `${Math.round((Number(rate) || 0) * 10_000) / 100}% `

export const voteCount = ({ vote }: VoteOption): string => `${vote ?? ''}票`
