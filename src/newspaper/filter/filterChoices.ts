import type { SeriesRecord } from '@/base/records'

/** What the user chose. null leaves it to the catalogue: the newest year, its newest period, the first page of buttons. */
export type FilterChoices = {
  year: number | null
  issue: string | null
  periodsShown: number | null
  colour: string
  /** In the order of choosing. */
  tags: string[]
  searchText: string
  /** The text that narrows the series. A panel that opens again shows the old text over all of them. */
  seriesFilter: string
  seriesShown: number | null
  seriesCode: string
  /** The series that the host named. It stays marked until the user taps one. */
  preselected: string
}

export const freshChoices: FilterChoices = {
  year: null,
  issue: null,
  periodsShown: null,
  colour: '全部',
  tags: [],
  searchText: '',
  seriesFilter: '',
  seriesShown: null,
  seriesCode: '',
  preselected: '',
}

/** Whether the user has narrowed anything down, the series aside. */
export const hasChoice = ({ year, issue, colour, tags }: FilterChoices): boolean =>
  year !== null || issue !== null || colour !== freshChoices.colour || tags.length > 0

const MOST_TAGS = 3

export function reopen({ colour, tags, searchText, preselected }: FilterChoices, seriesCode = preselected): FilterChoices {
  return { ...freshChoices, colour, tags, searchText, preselected: seriesCode, seriesCode }
}

export const reset = ({ preselected }: FilterChoices): FilterChoices => ({ ...freshChoices, preselected, seriesCode: preselected })

/** A fourth tag is ignored. */
export function toggleTag(chosen: string[], tag: string): string[] {
  if (chosen.includes(tag)) return chosen.filter((other) => other !== tag)
  return chosen.length < MOST_TAGS ? [...chosen, tag] : chosen
}

export const narrowSeries = (list: readonly SeriesRecord[], text: string) => list.filter(({ seriesName }) => seriesName.includes(text))

/** Where not all fit on a page, "+更多" takes the last place. */
export const firstPage = (total: number, pageSize: number): number => (total > pageSize ? pageSize - 1 : total)

/** The last few come together: nobody should tap for a single one. */
export const nextPage = (total: number, shown: number, pageSize: number): number =>
  total - shown > pageSize + 1 ? shown + pageSize : total
