import { createMaterialTopTabNavigator, type MaterialTopTabBarProps } from '@react-navigation/material-top-tabs'
import { type ComponentType, type ReactElement, useState } from 'react'
import { FollowFansNavigationBar } from '@/components/widget/FollowFansNavigationBar'
import { getHeaderHeight, getStatusBarHeight } from '@/components/widget/layout'
import { FrozenWhileAway } from './FrozenWhileAway'
import { goBack } from './navigation'
import { ScreenBoundary } from './ScreenBoundary'

const Tab = createMaterialTopTabNavigator()

// Each page takes its own parameters.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type TopTabTable = Record<string, { title: string; screen: ComponentType<any> }>

type TopTabsProps = {
  /** In their order. */
  tabs: TopTabTable
  /** The first one, if nothing else is said. The phone's back button leads here. */
  initial?: string
  /** What every page gets as its route's parameters. */
  params?: object
  /** Draws the bar's own back button. */
  hasBack?: boolean
  renderBar?: (props: MaterialTopTabBarProps) => ReactElement
  /** A finger can move from one page to the next. */
  canSwipe?: boolean
}

/** Pages side by side under one bar of titles. Those that are out of sight rest, and keep what they show. */
export function TopTabs({ tabs, initial, params, canSwipe = false, hasBack, renderBar }: TopTabsProps) {
  const [isSwiping, setSwiping] = useState(false)
  return (
    <Tab.Navigator
      initialRouteName={initial}
      backBehavior="initialRoute"
      screenLayout={({ children }) => (
        <ScreenBoundary>
          <FrozenWhileAway isComing={isSwiping}>{children}</FrozenWhileAway>
        </ScreenBoundary>
      )}
      screenListeners={{ swipeStart: () => setSwiping(true), swipeEnd: () => setSwiping(false) }}
      screenOptions={{ lazy: true, swipeEnabled: canSwipe }}
      tabBar={
        renderBar ??
        ((props) => (
          <FollowFansNavigationBar
            tabBarProps={props}
            statusBarHeight={getStatusBarHeight()}
            headerHeight={getHeaderHeight(true)}
            showLeft={hasBack}
            onBack={goBack}
          />
        ))
      }
    >
      {Object.entries(tabs).map(([name, { title, screen }]) => (
        <Tab.Screen key={name} name={name} component={screen} initialParams={params} options={{ title }} />
      ))}
    </Tab.Navigator>
  )
}
