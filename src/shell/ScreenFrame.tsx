import { type NavigationProp, type ParamListBase, useIsFocused } from '@react-navigation/native'
import { type ReactElement, type ReactNode, useEffect, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScreenTitle } from '@/app/FailedScreen'
import { Freeze } from '@/app/Freeze'
import { ScreenBoundary } from '@/app/ScreenBoundary'
import { screensSlide } from '@/platform/screensSlide'
import { announceStandstill } from './SlideGuard'

const listeners = new Set<() => void>()

/** The root stack tells here that an opening transition has ended: what lies beneath is covered. */
export const announceCover = (): void => listeners.forEach((listener) => listener())

type ScreenFrameProps = {
  name: string
  title?: string
  navigation: Pick<NavigationProp<ParamListBase>, 'isFocused'>
  children: ReactNode
}

/**
 * Around each screen of the root stack: stops its work while others cover it. Where they don't slide, that is at once:
 * a browser would else style all of it anew for the next screen.
 */
export function ScreenFrame({ name, title = '', navigation, children }: ScreenFrameProps): ReactElement {
  const isFocused = useIsFocused()
  const [isCovered, setCovered] = useState(false)
  if (isFocused && isCovered) setCovered(false)

  useEffect(() => {
    const listener = () => setCovered(!navigation.isFocused())
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }, [navigation])

  useLayoutEffect(() => announceStandstill, [])

  return (
    <View testID={name} style={styles.frame}>
      <Freeze freeze={!isFocused && (isCovered || !screensSlide)}>
        <ScreenTitle value={title}>
          <ScreenBoundary>{children}</ScreenBoundary>
        </ScreenTitle>
      </Freeze>
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1 } })
