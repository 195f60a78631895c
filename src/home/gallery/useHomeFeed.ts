import { useFocusEffect } from '@react-navigation/native'
import { compareStructural, reaction } from 'mobx'
import { useCallback, useEffect, useMemo, useState } from 'react'
import { addEventListener } from '@/app/base/events'
import type { Count, GalleryItem, SeriesRecord } from '@/app/base/records'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { HomeSearchBridge } from '@/app/HomeSearchBridge'
import { singletonStore } from '@/app/SingletonStore'
import { annStore } from '@/home/AnnStore'
import { lotteryStore } from '@/lottery/LotteryStore'
import { HomeFeed } from './HomeFeed'

const PATIENCE_MS = 8000

/** The page's newspapers, which follow the chosen lottery, the filter panel and the likes given elsewhere. */
export function useHomeFeed() {
  const [feed] = useState(() => new HomeFeed())

  useEffect(() => {
    const stops = [followLottery(feed), followRecommended(feed), followSeries(feed)]
    const likes = addEventListener('ISSUE_DETAIL_LIKE_CHANGES', feed.changeLikeCount)
    loadPage()
    return () => {
      stops.forEach((stop) => stop())
      likes.remove()
      HomeSearchBridge.clearSearchList(feed.applyFilter)
    }
  }, [feed])

  // Main tabs may be stacked; the filter panel serves the one on top.
  useFocusEffect(useCallback(() => HomeSearchBridge.setSearchList(feed.applyFilter), [feed]))

  const isWaiting = feed.isWaiting && !feed.isFailed
  useEffect(() => {
    if (!isWaiting) return
    const timer = setTimeout(feed.giveUp, PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [feed, isWaiting])

  const actions = useMemo(() => createActions(feed), [feed])
  return { feed, ...actions }
}

function createActions(feed: HomeFeed) {
  // They may never have come; then they are asked for again.
  const loadMissing = () => void (feed.isWaiting && loadLottery())
  const refresh = () => {
    feed.showRecommended()
    loadMissing()
  }
  return {
    refresh,
    selectSeries(series: SeriesRecord): void {
      feed.selectSeries(series)
      loadMissing()
    },
    retry: () => (feed.isWaiting ? refresh() : void feed.loadPage()),
  }
}

function loadPage(): void {
  void annStore.requestKvAll()
  if (singletonStore.forumList.length === 0) void singletonStore.requestBBSSiteList()
  // Where no draw is held, the draw card loads the lottery by itself.
  if (lotteryStore.chosenDraw) void loadLottery()
}

async function loadLottery(): Promise<void> {
  const { manageSiteId } = domainSimpleStore
  if (!lotteryStore.choseLotteryType) await lotteryStore.requestGameTypeList(manageSiteId)
  const code = lotteryStore.choseLotteryType
  if (code) await lotteryStore.requestLotteryCurrentInfo(code, manageSiteId)
}

const chosenGameType = (): number => lotteryStore.findLotteryCreateData('gameTypeCode', lotteryStore.choseLotteryType)?.gameType ?? 0

const followLottery = (feed: HomeFeed) =>
  reaction(
    () => [lotteryStore.choseLotteryType, domainSimpleStore.manageSiteId],
    ([code, siteId]) => {
      if (!code || !siteId) return
      feed.startLottery(chosenGameType())
      HomeSearchBridge.resetAllData()
    },
    { fireImmediately: true, equals: compareStructural },
  )

function followRecommended(feed: HomeFeed) {
  const take = (list: GalleryItem[]) => {
    const isAnswer = list.length > 0 ? isOfLottery(list, feed.gameType) : feed.recommended === null
    if (isAnswer) feed.setRecommended(list)
  }
  if (singletonStore.kvTkAllList.length > 0) take(singletonStore.kvTkAllList)
  return reaction(() => singletonStore.kvTkAllList, take)
}

const followSeries = (feed: HomeFeed) =>
  reaction(
    () => singletonStore.kvTkSerialList,
    (list) => isOfLottery(list, feed.gameType) && feed.setSeries(list),
    { fireImmediately: true },
  )

/** Rooms load the newspapers of their own lottery into the same store. */
const isOfLottery = (records: { gameType?: Count }[], gameType: number): boolean =>
  records.some((record) => Number(record.gameType ?? gameType) === gameType)
