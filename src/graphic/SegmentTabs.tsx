import { Pressable, StyleSheet, Text, View } from 'react-native'
import { unit } from '@/components/widget/layout'

type SegmentTabsProps<Key extends string> = {
  tabs: readonly { key: Key; label: string }[]
  chosen: Key
  /** Also hears of taps on the chosen one. */
  onPress: (key: Key) => void
}

/** Buttons of equal width, one of them chosen. */
export const SegmentTabs = <Key extends string>({ tabs, chosen, onPress }: SegmentTabsProps<Key>) => (
  <View accessibilityRole="tablist" style={styles.tabs}>
    {tabs.map(({ key, label }) => (
      <Pressable
        key={key}
        accessibilityRole="tab"
        aria-selected={key === chosen}
        onPress={() => onPress(key)}
        style={[styles.tab, key === chosen && styles.chosen]}
      >
        <Text style={[styles.label, key === chosen && styles.chosenLabel]}>{label}</Text>
      </Pressable>
    ))}
  </View>
)

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', gap: unit(20), paddingHorizontal: unit(20) },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: unit(76),
    borderWidth: 1,
    borderColor: '#E0E0E0',
    borderRadius: unit(16),
    backgroundColor: '#FAFAFA',
  },
  chosen: { borderColor: '#34C759', backgroundColor: '#F1FEE6' },
  label: { color: '#656565', fontSize: unit(30) },
  chosenLabel: { color: '#34C759', fontWeight: '600' },
})
