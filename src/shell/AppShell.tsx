import { NavigationContainer } from '@react-navigation/native'
import type { ReactElement, ReactNode } from 'react'
import { navigationRef } from '@/app/navigation'
import { OverlayButton, OverlayButtonProvider } from '@/app/OverlayButton'
import { CommonString } from '@/base/CommonString'
import { CentredToastProvider } from '@/components/widget/CentredToast'
import { PortalHost } from '@/components/widget/Portal'
import { WebSocketProvider } from '@/room/WebSocketProvider'
import { linking } from './addresses'
import { RtcView } from './RtcView'
import { SlideGuard } from './SlideGuard'

/** Of the browser's tab, and of each line in its history. */
const titleOf = (options?: { title?: string }): string => options?.title || CommonString.AppName

/** What surrounds the screens for the app's whole life. */
export function AppShell({ children }: { children: ReactNode }): ReactElement {
  return (
    <WebSocketProvider>
      <OverlayButtonProvider>
        <CentredToastProvider>
          <NavigationContainer ref={navigationRef} linking={linking} documentTitle={{ formatter: titleOf }}>
            <SlideGuard>{children}</SlideGuard>
          </NavigationContainer>
          <PortalHost />
        </CentredToastProvider>
        <OverlayButton />
        <RtcView />
      </OverlayButtonProvider>
    </WebSocketProvider>
  )
}
