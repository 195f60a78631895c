import type { ViewStyle } from 'react-native'

/** For content above a long list: while it is scrolled out of view, browsers skip its layout and painting. */
export const skippedWhenOffscreen = { contentVisibility: 'auto', containIntrinsicSize: 'auto 500px' } as ViewStyle
