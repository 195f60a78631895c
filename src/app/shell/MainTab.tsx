import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { observer } from 'mobx-react-lite'
import { type ReactElement, Suspense, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { addEventListener, EVENTS } from '@/app/base/events'
import { isEmptyObject } from '@/app/base/texts'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { replace } from '@/app/navigation'
import type { TabRoutes } from '@/app/routeTypes'
import { userStore } from '@/app/UserStore'
import { LoadErrorView } from '@/components/widget/LoadErrorView'
import { MainTabBar } from './MainTabBar'
import { startUpState } from './startUp'
import { bottomTabs } from './tabs'

const Tab = createBottomTabNavigator()
const names = Object.keys(bottomTabs) as (keyof TabRoutes)[]

/** Whether the discover tab shows its red dot. */
function useHasNewFind(): boolean {
  const [hasNewFind, setHasNewFind] = useState(false)
  useEffect(() => {
    const subscription = addEventListener(EVENTS.hasNewFindRequest, (event) => setHasNewFind(!!event?.hasNewFind))
    return () => subscription.remove()
  }, [])
  return hasNewFind
}

/** The bottom tabs. Without a site record there is nothing to show, and once start-up has ended nothing will come. */
const MainTab = observer(function MainTab(): ReactElement {
  const hasNewFind = useHasNewFind()
  useEffect(() => {
    userStore.getLoginState()
  }, [])

  if (isEmptyObject(domainSimpleStore.domainSimple)) {
    if (!startUpState.ended) return <View style={styles.screen} />
    return <LoadErrorView errorText="网络连接失败" onRetry={() => replace('Welcome')} />
  }
  return (
    <View style={styles.screen}>
      <Tab.Navigator
        initialRouteName="HomeTab"
        screenOptions={{ headerShown: false }}
        screenLayout={({ children }) => <Suspense>{children}</Suspense>}
        tabBar={(props) => <MainTabBar key={props.state.index} {...props} hasNewFind={hasNewFind} />}
      >
        {names.map((name) => (
          <Tab.Screen key={name} name={name} component={bottomTabs[name].screen} options={{ title: bottomTabs[name].title }} />
        ))}
      </Tab.Navigator>
    </View>
  )
})

export default MainTab

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: '#ffffff' } })
