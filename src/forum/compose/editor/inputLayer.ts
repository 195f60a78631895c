import type { TextInputProps } from 'react-native'

type ScrollEvent = Parameters<NonNullable<TextInputProps['onScroll']>>[0]

/** How far the text of an input has been scrolled. */
export const scrolledBy = ({ nativeEvent }: ScrollEvent): number => nativeEvent.contentOffset.y

/** The input's own text stays unseen. Its cursor doesn't, and has the colour of what is typed next. */
export const unseenText = (cursorColor: string) => ({ cursorColor, style: { color: 'transparent' } }) as const
