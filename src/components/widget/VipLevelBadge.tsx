import { StyleSheet, View } from 'react-native'
import { isEmptyStr } from '@/base/texts'
import { VipBadge } from '@/components/drawing/VipBadge'
import { unit } from './layout'

export function VipLevelBadge({ level }: { level?: string }) {
  if (isEmptyStr(level)) return null
  return (
    <View accessible accessibilityLabel={`VIP${level}`} style={styles.badge}>
      <VipBadge level={level} width={styles.badge.width} height={styles.badge.height} />
    </View>
  )
}

const styles = StyleSheet.create({ badge: { width: unit(96), height: unit(36) } })
