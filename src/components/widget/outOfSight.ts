import type { ViewStyle } from 'react-native'

/** For what stands above a long list: while that is read, its news and adverts cost a browser nothing. */
export const restsOutOfSight = { contentVisibility: 'auto', containIntrinsicSize: 'auto 500px' } as ViewStyle
