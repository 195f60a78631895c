import { Pressable, StyleSheet } from 'react-native'
import { HeatBadge } from '@/components/drawing/HeatBadge'
import { unit } from '@/components/widget/layout'

/** With it the owner puts his room in front of the others. It stands in the bar, since it would cover a newspaper's name. */
export const HeatButton = ({ onPress }: { onPress: () => void }) => (
  <Pressable accessibilityRole="button" accessibilityLabel="加热" onPress={onPress} style={styles.button}>
    <HeatBadge width={unit(98)} />
  </Pressable>
)

/** The badge is small for a finger. */
const EDGE = unit(22)

const styles = StyleSheet.create({ button: { margin: -EDGE, padding: EDGE } })
