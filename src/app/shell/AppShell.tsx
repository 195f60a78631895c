import { NavigationContainer } from '@react-navigation/native'
import type { ReactElement, ReactNode } from 'react'
import { navigationRef } from '@/app/navigation'
import { OverlayButton, OverlayButtonProvider } from '@/app/OverlayButton'
import { linking } from './addresses'
import { RtcView } from './RtcView'

/** What surrounds the screens for the app's whole life. */
export function AppShell({ children }: { children: ReactNode }): ReactElement {
  return (
    <OverlayButtonProvider>
      <NavigationContainer ref={navigationRef} linking={linking} documentTitle={{ enabled: false }}>
        {children}
      </NavigationContainer>
      <OverlayButton />
      <RtcView />
    </OverlayButtonProvider>
  )
}
