import { Pressable, StyleSheet } from 'react-native'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { unit } from '@/components/widget/layout'
import { LotteryChip, type LotteryChipProps } from './LotteryChip'

type LotteryChannelButtonProps = LotteryChipProps & { isSelected: boolean; onPress: () => void }

export function LotteryChannelButton({ onPress, ...chip }: LotteryChannelButtonProps) {
  const press = usePreventDoubleClick(onPress)
  return (
    <Pressable accessibilityRole="tab" aria-selected={chip.isSelected} onPress={press} style={styles.touchable}>
      <LotteryChip {...chip} />
    </Pressable>
  )
}

const styles = StyleSheet.create({ touchable: { marginRight: unit(14), paddingVertical: unit(10) } })
