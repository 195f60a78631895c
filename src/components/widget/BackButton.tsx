import { BackArrow } from '@/components/drawing/BackArrow'
import { IconButton } from './IconButton'
import { calculateResponsiveWidth } from './layout'

const SIZE = calculateResponsiveWidth(60)

export function BackButton({ onPress }: { onPress?: () => void }) {
  return (
    <IconButton size={SIZE} label="返回" onPress={onPress} style={{ marginLeft: calculateResponsiveWidth(20) }}>
      <BackArrow width={SIZE} height={SIZE} />
    </IconButton>
  )
}
