import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { lotteryStore } from './LotteryStore'

/**
 * For a screen that shows series or issues: while it is in front, the catalogue holds those of its own lottery.
 * To be used by an observer.
 */
export function useCatalogue(code: string | null): void {
  const siteId = domainSimpleStore.manageSiteId
  useFocusEffect(
    useCallback(() => {
      if (code) lotteryStore.showCatalogue(code, siteId)
    }, [code, siteId]),
  )
}
