import { StyleSheet, Text, type TextProps } from 'react-native'

type CardLineProps = TextProps & {
  children: string | undefined
  /** So many signs fit into its place at their widest: that is its width by the font size. */
  room: number
}

/**
 * A text that ends in "…" where it is too long for its place. Browsers paint each text that they may have to cut
 * apart from the rest, which costs a moving list more than all its words: here only the long ones are cut.
 */
export const CardLine = ({ room, style, ...text }: CardLineProps) => (
  <Text numberOfLines={1} {...text} style={[style, (text.children ?? '').length <= room && styles.whole]} />
)

const styles = StyleSheet.create({ whole: { overflow: 'visible' } })
