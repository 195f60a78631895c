import { when } from 'mobx'
import { useEffect, useLayoutEffect, useState } from 'react'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import type { NewspaperFilter } from '@/app/HomeSearchBridge'
import type { Count, GalleryItem, SeriesRecord } from '@/base/records'
import { lotteryStore } from '@/lottery/LotteryStore'
import type { NewspaperFeed } from '@/newspaper/NewspaperFeed'
import { useNewspaperFeed } from '@/newspaper/useNewspaperFeed'
import { isNewspaper } from '@/room/newspaperOf'
import { Picks } from '@/room/Picks'

type Linked = GalleryItem | SeriesRecord | null | undefined

/** A newspaper may come with one id from one list and with the other from the next. */
const idsOf = ({ issueId, targetId }: GalleryItem): string[] => [issueId, targetId].filter(Boolean).map(String)

/** The newspapers on offer and those chosen. To be used by an observer. */
export function useNewspaperChoice(most: number, linked: Linked, gameType?: Count) {
  const [code, setCode] = useState<string | null>(null)
  const feed = useNewspaperFeed(code)
  const [picks] = useState(() => new Picks(idsOf, most, isNewspaper(linked) ? [linked] : []))

  const first = lotteryStore.findGameByType('gameType', linked?.gameType ?? gameType) ?? lotteryStore.lotteryCreateData?.[0]
  const firstCode = first?.gameTypeCode
  useLayoutEffect(() => {
    if (!firstCode) return
    lotteryStore.chatRoomReflashApis(firstCode, domainSimpleStore.manageSiteId)
    setCode(firstCode)
  }, [firstCode])
  useEffect(() => openSeriesOf(linked, feed), [linked, feed])

  return {
    code,
    feed,
    picks,
    chooseLottery: (chosen: string) => {
      picks.clear()
      setCode(chosen)
    },
    chooseSeries: (series: SeriesRecord) => {
      picks.clear()
      feed.selectSeries(series)
    },
    applyFilter: (filter: NewspaperFilter) => {
      if (!filter) picks.clear()
      feed.applyFilter(filter)
    },
    retry: () => {
      feed.retry()
      if (code) lotteryStore.showCatalogue(code, domainSimpleStore.manageSiteId)
    },
  }
}

/** Shows the linked series once the menu has it. Gives the way to call it off. */
function openSeriesOf(linked: Linked, feed: NewspaperFeed): () => void {
  const isLinked = ({ gameType, seriesCode }: SeriesRecord) =>
    String(gameType) === String(linked?.gameType) && String(seriesCode) === String(linked?.seriesCode)
  return when(
    () => feed.menu.length > 1,
    () => {
      const series = feed.menu.find(isLinked)
      if (series) feed.selectSeries(series)
    },
  )
}
