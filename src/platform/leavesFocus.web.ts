import type { ViewProps } from 'react-native'

export const leavesFocus = { onMouseDown: (event: Event) => event.preventDefault() } as ViewProps
