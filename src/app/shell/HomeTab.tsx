import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs'
import { useFocusEffect } from '@react-navigation/native'
import { type ReactElement, Suspense, useCallback } from 'react'
import type { TabRoutes } from '@/app/routeTypes'
import { userStore } from '@/app/UserStore'
import { lotteryStore } from '@/lottery/LotteryStore'
import { HomeTabHeader } from './HomeTabHeader'
import { topTabs } from './topTabs'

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
  return (
    <Tab.Navigator
      initialRouteName="Home"
      screenOptions={{ lazy: true, swipeEnabled: false }}
      screenLayout={({ children }) => <Suspense>{children}</Suspense>}
      tabBar={(props) => <HomeTabHeader {...props} />}
    >
      {names.map((name) => (
        <Tab.Screen key={name} name={name} component={topTabs[name].screen} options={{ title: topTabs[name].title }} />
      ))}
    </Tab.Navigator>
  )
}
