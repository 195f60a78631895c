import type { NewspaperFilter } from '@/app/HomeSearchBridge'
import type { NewspaperSearch } from '@/app/newspaperSearch'

const tagFields: Record<string, NewspaperSearch> = {
  心水: { likeCount: 1 },
  爆款: { isBloom: 'y' },
  推荐: { isRecommended: 'y' },
  精选: { isSelected: 'y' },
  置顶: { isTop: 'y' },
  热门: { isHot: 'y' },
}

const colours: Record<string, { chips: string[]; fields: NewspaperSearch }> = {
  全部: { chips: ['彩色', '黑白'], fields: {} },
  彩色: { chips: ['彩色'], fields: { isColorful: 'y' } },
  黑白: { chips: ['黑白'], fields: { isColorful: 'n' } },
}

/** What the filter panel's choice asks the service for, and the words that tell the reader of it. */
export function searchOfFilter(filter: NonNullable<NewspaperFilter>): { search: NewspaperSearch; chips: string[] } {
  const { issue, year, isColorfulType = '', tagSelected = [], seriesCodeData } = filter
  const colour = colours[isColorfulType]
  const tags = tagSelected.map(({ text }) => text)
  return {
    search: {
      seriesCode: seriesCodeData?.seriesCode,
      ...(issue && { issue: Number(issue) }),
      ...(year && { year }),
      ...colour?.fields,
      ...Object.assign({}, ...tags.map((text) => tagFields[text])),
    },
    chips: [...(issue ? [`第${issue}期`] : []), ...(colour?.chips ?? []), ...tags],
  }
}
