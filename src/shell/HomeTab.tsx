import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { useFocusEffect } from '@react-navigation/native'
import { type ReactElement, useCallback } from 'react'
import { View } from 'react-native'
import { FrozenWhileAway } from '@/app/FrozenWhileAway'
import type { TabRoutes } from '@/app/routeTypes'
import { ScreenBoundary } from '@/app/ScreenBoundary'
import { userStore } from '@/app/UserStore'
import { lotteryStore } from '@/lottery/LotteryStore'
import { HomeTabHeader } from './HomeTabHeader'
import { topTabs } from './topTabs'
import { UpdateTimer } from './UpdateTimer'
import { useSideMenu } from './useSideMenu'

const Tab = createMaterialTopTabNavigator()
const names = Object.keys(topTabs) as TabRoutes['HomeTab'][]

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
      <Tab.Navigator
        initialRouteName="Home"
        backBehavior="initialRoute"
        screenLayout={({ children }) => (
          <ScreenBoundary>
            <FrozenWhileAway>{children}</FrozenWhileAway>
          </ScreenBoundary>
        )}
        screenOptions={{ lazy: true, swipeEnabled: false }}
        tabBar={(props) => <HomeTabHeader {...props} onOpenMenu={openSideMenu} />}
      >
        {names.map((name) => (
          <Tab.Screen key={name} name={name} component={topTabs[name].screen} options={{ title: topTabs[name].title }} />
        ))}
      </Tab.Navigator>
      {sideMenu}
      <UpdateTimer />
    </View>
  )
}
