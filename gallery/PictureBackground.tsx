import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { choice } from './example'
import { colours } from './look'

export const PICTURE_SIZE = 76

/** An input for the background colour, since some pictures are white. */
export const background = choice('light', 'white', 'dark')

export const PictureBackground = ({ kind, children }: PropsWithChildren<{ kind: (typeof background.options)[number] }>) => (
  <View style={[styles.background, styles[kind]]}>{children}</View>
)

const styles = StyleSheet.create({
  background: {
    alignItems: 'center',
    justifyContent: 'center',
    width: PICTURE_SIZE + 8,
    minHeight: PICTURE_SIZE + 8,
    padding: 4,
    borderRadius: 8,
  },
  light: { backgroundColor: colours.background },
  white: { backgroundColor: '#fff' },
  dark: { backgroundColor: '#333' },
})
