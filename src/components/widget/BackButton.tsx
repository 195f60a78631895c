import { BackArrow } from '@/components/drawing/BackArrow'
import { IconButton } from './IconButton'
import { unit } from './layout'

const SIZE = unit(60)

export function BackButton({ onPress }: { onPress?: () => void }) {
  return (
    <IconButton size={SIZE} label="返回" onPress={onPress} style={{ marginLeft: unit(20) }}>
      <BackArrow width={SIZE} height={SIZE} />
    </IconButton>
  )
}
