import { useFocusEffect } from '@react-navigation/native'
import { type ReactElement, useCallback } from 'react'
import { View } from 'react-native'
import { TopTabs } from '@/app/TopTabs'
import { userStore } from '@/app/UserStore'
import { lotteryStore } from '@/lottery/LotteryStore'
import { HomeTabHeader } from './HomeTabHeader'
import { topTabs } from './topTabs'
import { UpdateTimer } from './UpdateTimer'
import { useSideMenu } from './useSideMenu'

/** The first bottom tab: expert forum, home gallery and live draw under one header. */
export function HomeTab(): ReactElement {
  useFocusEffect(
    useCallback(() => {
      const gameType = lotteryStore.choseGameType?.gameType
      if (gameType) userStore.hasNewFindRequest(gameType)
    }, []),
  )
  const { sideMenu, openSideMenu } = useSideMenu()
  return (
    <View style={{ flex: 1 }}>
      <TopTabs tabs={topTabs} initial="Home" renderBar={(props) => <HomeTabHeader {...props} onOpenMenu={openSideMenu} />} />
      {sideMenu}
      <UpdateTimer />
    </View>
  )
}
