import { useEffect, useMemo, useState } from 'react'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { textOf } from '@/base/texts'
import { useRecord } from '@/base/useRecord'
import { lotteryStore } from '@/lottery/LotteryStore'
import { filterSections, type NewspaperIndex, type NewspaperLetterSection, processNewspaperData } from '@/search/letterIndex'
import { type ColourKind, tkDataStore } from '@/search/TkDataStore'

const TYPING_PAUSE_MS = 300

type LetterIndex = {
  /** Null while the index is on its way, or did not come. */
  sections: NewspaperLetterSection[] | null
  status: 'loading' | 'failed' | 'ready'
  errorText: string
  refresh: () => void
}

/**
 * The newspapers of the chosen lottery that speak of a text. What this run of the app has read before shows at once,
 * while the newest comes in behind it. Read it in an observer.
 */
export function useLetterIndex(year: string, colour: ColourKind, text: string): LetterIndex {
  const siteId = domainSimpleStore.manageSiteId
  const gameType = textOf(lotteryStore.choseGameType?.gameType)
  const question = siteId && gameType ? [siteId, gameType, year, colour].join('/') : null
  const { record, ...loading } = useRecord<{ index: NewspaperIndex }>(question, async () => ({
    index: await tkDataStore.requestNewspaperList(siteId, gameType, year, colour),
  }))
  const index = record?.index ?? tkDataStore.findNewspaperList(siteId, gameType, year, colour)
  const sections = useMemo(() => (index ? processNewspaperData(index) : null), [index])
  const needle = useAtRest(text)
  return { ...loading, sections: useMemo(() => sections && filterSections(sections, needle), [sections, needle]) }
}

/** The text once nobody types any more; a blank one at once. */
function useAtRest(text: string): string {
  const [rested, setRested] = useState(text)
  const isBlank = text.trim() === ''
  if (isBlank && rested !== '') setRested('')
  useEffect(() => {
    if (isBlank) return
    const timer = setTimeout(() => setRested(text), TYPING_PAUSE_MS)
    return () => clearTimeout(timer)
  }, [isBlank, text])
  return rested
}
