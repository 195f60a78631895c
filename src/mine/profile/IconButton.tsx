import { memo } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { ExpertBadge } from '@/components/drawing/ExpertBadge'

type IconButtonProps = { width?: number; height?: number; onPress?: () => void; style?: StyleProp<ViewStyle> }

/** A button that shows the badge of an expert. */
export const IconButton = memo(function IconButton({ width, height, onPress, style }: IconButtonProps) {
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel="专家主页"
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [pressed && { opacity: 0.6 }, style]}
    >
      <ExpertBadge width={width} height={height} />
    </Pressable>
  )
})
