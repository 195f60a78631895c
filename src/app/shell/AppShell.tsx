import { NavigationContainer } from '@react-navigation/native'
import type { ReactElement, ReactNode } from 'react'
import { navigationRef } from '@/app/navigation'
import { OverlayButton, OverlayButtonProvider } from '@/app/OverlayButton'
import { WebSocketProvider } from '@/chatroom/WebSocketProvider'
import { CentredToastProvider } from '@/components/widget/CentredToast'
import { PortalHost } from '@/components/widget/Portal'
import { linking } from './addresses'
import { RtcView } from './RtcView'
import { SlideGuard } from './SlideGuard'

/** What surrounds the screens for the app's whole life. */
export function AppShell({ children }: { children: ReactNode }): ReactElement {
  return (
    <WebSocketProvider>
      <OverlayButtonProvider>
        <CentredToastProvider>
          <NavigationContainer ref={navigationRef} linking={linking} documentTitle={{ enabled: false }}>
            {children}
            <SlideGuard />
          </NavigationContainer>
          <PortalHost />
        </CentredToastProvider>
        <OverlayButton />
        <RtcView />
      </OverlayButtonProvider>
    </WebSocketProvider>
  )
}
