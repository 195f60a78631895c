import type { PropsWithChildren } from 'react'
import { type GestureResponderEvent, View } from 'react-native'

const keep = (event: GestureResponderEvent): void => event.stopPropagation()

/** Around a row that scrolls sideways on a page that does so, too: in a browser both would follow the finger. */
export const OwnSwipes = ({ children }: PropsWithChildren) => <View onTouchMove={keep}>{children}</View>
