import type { TextInputProps, TextStyle } from 'react-native'

type ScrollEvent = Parameters<NonNullable<TextInputProps['onScroll']>>[0]

export const scrolledBy = ({ target }: ScrollEvent): number => (target as unknown as Element).scrollTop

/** A visible scroll bar would make the lines shorter than those of the layer above. */
export const unseenText = (caretColor: string) => ({ style: { color: 'transparent', caretColor, scrollbarWidth: 'none' } as TextStyle })
