/** Types that a facility's Android file and its browser file share. */
import type { ImageProps } from 'expo-image'
import type { ComponentRef, ReactNode } from 'react'
import type { ScrollView, StyleProp, ViewProps, ViewStyle } from 'react-native'

export type Size = { width: number; height: number }

export type AlertButton = { text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void }

export type PermissionName = 'camera' | 'microphone' | 'mediaImages' | 'writeStorage' | 'notifications' | 'headsets'
export type PermissionState = 'granted' | 'denied' | 'blocked'
/** Why the app asks. The system shows it to who has refused before. */
export type PermissionReason = { title: string; message: string; buttonNeutral?: string; buttonNegative?: string; buttonPositive: string }

export type AudioTrack = { enabled: boolean }
export type AudioStream = { id: string; getAudioTracks(): AudioTrack[] }

export type WebViewHandle = { goBack(): void; run(script: string): void }

export type WebViewProps = {
  /** A page's address, or a page's own text. */
  source: { uri: string } | { html: string; baseUrl?: string }
  style?: StyleProp<ViewStyle>
  /** Runs after each load. */
  injectedScript?: string
  /** Text that the page sent. */
  onMessage?: (text: string) => void
  /** Asked before a load; false stops it. */
  shouldLoad?: (request: { url: string; isTopFrame: boolean }) => boolean
  onNavigation?: (state: { url: string; canGoBack: boolean; loading: boolean }) => void
  onLoadStart?: () => void
  onLoadEnd?: () => void
  onError?: (message: string) => void
}

export type SealedPageProps = {
  html: string
  /** The page hears it as a "message" once it has loaded, and whenever it changes. */
  message: string
  /** The page has said something. */
  onAnswer?: () => void
  style?: StyleProp<ViewStyle>
}

export type VideoHandle = { pause(): void; resume(): void }

export type VideoProps = {
  uri: string
  style?: StyleProp<ViewStyle>
  paused?: boolean
  /** 0 to 1 */
  volume?: number
  controls?: boolean
  onError?: (message: string) => void
  onReady?: () => void
}

export type Row = ComponentRef<typeof ScrollView>

export type Turning = {
  /** Which page shows, counted from 1: a copy of the last one stands before the first. */
  findPlace: () => number
  /** Hears which page shows when the turning stops, unless the row's scrolling has told. */
  showPlace: (place: number) => void
  /** How many pages there are, without the copies at both ends. */
  count: number
  /** The first page follows the last. */
  isLoop: boolean
  width: number
  /** Milliseconds from one turn to the next. */
  period: number
  /** Hears of each turn, unless the row's scrolling tells. Costs a little with each, all day long. */
  onTurn?: (place: number) => void
}

export type ShrinkingViewProps = ViewProps & { isShrunk: boolean; lift?: number; duration: number }

export type RunningViewProps = ViewProps & {
  /** Places along the line, in points. */
  from: number
  to: number
  /** Of one run, in milliseconds; 0 stands still at `from`. */
  duration: number
}

export type TurningLinesProps = { height: number; lines: readonly [ReactNode, ReactNode] }

export type PictureProps = Pick<
  ImageProps,
  'source' | 'placeholder' | 'contentFit' | 'placeholderContentFit' | 'cachePolicy' | 'recyclingKey' | 'loading' | 'style'
> & {
  /** Takes the size in pixels. */
  onLoad?: (event: { source: Size }) => void
  onError?: () => void
}
