import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { annStore } from '@/adverts/AnnStore'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { HomeSearchBridge } from '@/app/HomeSearchBridge'
import { singletonStore } from '@/app/SingletonStore'
import { addEventListener } from '@/base/events'
import { lotteryStore } from '@/lottery/LotteryStore'
import { useCatalogue } from '@/lottery/useCatalogue'
import { useNewspaperFeed } from '@/newspaper/useNewspaperFeed'

/**
 * The page's newspapers, which follow the chosen lottery and the filter panel. `retry` brings back whatever a lost
 * connection kept from the page; `attempt` counts these.
 */
export function useHomeFeed() {
  const code = lotteryStore.choseLotteryType
  const siteId = domainSimpleStore.manageSiteId
  const feed = useNewspaperFeed(code)
  const [attempt, setAttempt] = useState(0)

  useEffect(() => {
    void annStore.requestKvAll()
    loadForums()
    // Where no draw is held, the draw card loads the lottery by itself.
    if (lotteryStore.chosenDraw) void loadLottery()
    return () => HomeSearchBridge.clearSearchList(feed.applyFilter)
  }, [feed])

  // Some are for the members of a team.
  useEffect(() => {
    const login = addEventListener('loginStatusChanges', () => void annStore.requestKvAll())
    return () => login.remove()
  }, [])

  useEffect(() => HomeSearchBridge.resetAllData(), [code, siteId])

  // Main tabs may be stacked; the filter panel serves the one on top.
  useFocusEffect(useCallback(() => HomeSearchBridge.setSearchList(feed.applyFilter), [feed]))
  useCatalogue(code)

  const retry = useCallback(() => {
    feed.retry()
    loadForums()
    void loadLottery()
    setAttempt((count) => count + 1)
  }, [feed])
  const refresh = () => {
    feed.showRecommended()
    void feed.renew()
    if (feed.isWaiting || !lotteryStore.chosenDraw) retry()
  }
  return { feed, attempt, refresh, retry }
}

function loadForums(): void {
  if (singletonStore.forumList.length === 0) void singletonStore.requestBBSSiteList()
}

async function loadLottery(): Promise<void> {
  const { manageSiteId } = domainSimpleStore
  if (!lotteryStore.choseLotteryType) await lotteryStore.requestGameTypeList(manageSiteId)
  const code = lotteryStore.choseLotteryType
  if (code) await lotteryStore.requestLotteryCurrentInfo(code, manageSiteId)
}
