import { StyleSheet, Text, View } from 'react-native'
import { SvgIconNoMessage } from '@/components/drawing/SvgIconNoMessage'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'

/** The empty face of a list that stands below other things: low enough to be seen beneath them. */
export const NothingHere = ({ text }: { text: string }) => (
  <View style={styles.empty}>
    <SvgIconNoMessage width={unit(300)} />
    <Text style={styles.text}>{text}</Text>
  </View>
)

const styles = StyleSheet.create({
  empty: { alignItems: 'center', paddingVertical: unit(60) },
  text: { marginTop: unit(20), color: findColor('home_string_1'), fontSize: unit(28) },
})
