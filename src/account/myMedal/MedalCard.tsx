import { Image, StyleSheet, Text, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { getBadgeIcon } from './badgeMap'
import type { MedalRecord } from './useMedals'

export function MedalCard({ title, medals }: { title: string; medals: MedalRecord[] }) {
  return (
    <View style={styles.card}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.grid}>
        {medals.map(({ id, name, flag }, index) => (
          <View key={`${index} ${id}`} style={styles.medal}>
            <Image source={getBadgeIcon(id, flag)} style={styles.picture} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </View>
        ))}
      </View>
    </View>
  )
}

const PICTURE = unit(120)

const styles = StyleSheet.create({
  card: {
    marginBottom: unit(24),
    padding: unit(32),
    paddingBottom: 0,
    borderRadius: unit(24),
    backgroundColor: '#fff',
  },
  title: {
    marginBottom: unit(32),
    fontSize: unit(32),
    fontWeight: '600',
    color: findColor('home_string_0'),
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  medal: { width: `${100 / 3}%`, alignItems: 'center', marginBottom: unit(32) },
  picture: { width: PICTURE, height: PICTURE },
  name: {
    marginTop: unit(14),
    fontSize: unit(26),
    lineHeight: unit(40),
    color: findColor('home_string_2'),
  },
})
