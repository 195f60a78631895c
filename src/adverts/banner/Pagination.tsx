import { Pressable, StyleSheet, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'

type PaginationProps = {
  count: number
  index: number
  dotPress: (index: number) => void
  isOverlaid: boolean
  isGreen: boolean
}

export function Pagination({ count, index, dotPress, isOverlaid, isGreen }: PaginationProps) {
  return (
    <View style={[styles.row, isOverlaid && styles.overlaid]}>
      {Array.from({ length: count }, (_, position) => (
        <Pressable
          key={position}
          accessibilityRole="button"
          accessibilityLabel={`第${position + 1}页`}
          aria-selected={position === index}
          hitSlop={{ top: 12, bottom: 12 }}
          onPress={() => dotPress(position)}
          style={styles.reach}
        >
          <View style={[styles.dot, position === index && styles.current, position === index && isGreen && styles.green]} />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { height: 20, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  overlaid: { position: 'absolute', right: 0, bottom: 10, left: 0 },
  reach: { height: 20, justifyContent: 'center', paddingHorizontal: 2 },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: '#eeeeee', opacity: 0.8 },
  current: { width: 6, height: 6, backgroundColor: '#ffffff', opacity: 1 },
  green: { backgroundColor: findColor('btn_border_chose') },
})
