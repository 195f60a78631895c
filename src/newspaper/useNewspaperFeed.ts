import { reaction } from 'mobx'
import { useCallback, useEffect, useState } from 'react'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { singletonStore } from '@/app/SingletonStore'
import { addEventListener } from '@/base/events'
import { useReturn } from '@/base/useReturn'
import { NewspaperFeed, PATIENCE_MS } from './NewspaperFeed'

/**
 * The newspapers of a lottery, given by its code, for the home page and for pickers. They follow the likes given
 * elsewhere. To be used by an observer.
 */
export function useNewspaperFeed(code: string | null): NewspaperFeed {
  const siteId = domainSimpleStore.manageSiteId
  const [feed] = useState(() => {
    const newFeed = new NewspaperFeed()
    // What start-up asked for ahead then shows in the first drawing.
    if (siteId && code) newFeed.startLottery(siteId, code)
    return newFeed
  })
  useEffect(() => {
    if (!siteId || !code) {
      const patience = setTimeout(feed.missRecommended, PATIENCE_MS)
      return () => clearTimeout(patience)
    }
    feed.startLottery(siteId, code)
    return reaction(() => singletonStore.kvTkSerialList, feed.takeSeries, { fireImmediately: true })
  }, [feed, siteId, code])
  useReturn(useCallback(() => void feed.renew(), [feed]))
  useEffect(() => {
    const likes = addEventListener('ISSUE_DETAIL_LIKE_CHANGES', feed.changeLikeCount)
    return () => likes.remove()
  }, [feed])
  return feed
}
