import { Image, StyleSheet, Text, View } from 'react-native'
import { generalIcons, type IconName } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import type { LevelColours } from './levelColours'
import type { MemberLevel } from './memberLevel'

const PICTURED_LEVELS = 9

export function LevelCard({ level, colours }: { level: MemberLevel; colours: LevelColours }) {
  const { current, progress, label } = level
  return (
    <View style={styles.card}>
      {current <= PICTURED_LEVELS && <Image source={generalIcons(`icon_vip_${current}` as IconName)} style={styles.picture} />}
      <View style={styles.foot}>
        <Text style={[styles.label, { color: colours.fill }]}>{label}</Text>
        <View style={[styles.bar, { backgroundColor: colours.track }]}>
          <View style={[styles.bar, { width: `${progress * 100}%`, backgroundColor: colours.fill }]} />
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { alignSelf: 'center', width: unit(690), height: unit(365) },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  foot: { position: 'absolute', bottom: unit(50), alignSelf: 'center' },
  label: { marginBottom: unit(14), fontSize: unit(26), fontWeight: '600' },
  bar: { width: unit(600), height: unit(8), borderRadius: unit(4) },
})
