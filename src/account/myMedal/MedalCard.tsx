import { Image, StyleSheet, Text, View } from 'react-native'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import { getBadgeIcon } from './badgeMap'
import type { MedalRecord } from './useMedals'

export function MedalCard({ title, medals = [] }: { title: string; medals?: MedalRecord[] }) {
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

const PICTURE = calculateResponsiveWidth(120)

const styles = StyleSheet.create({
  card: {
    marginBottom: calculateResponsiveWidth(24),
    padding: calculateResponsiveWidth(32),
    paddingBottom: 0,
    borderRadius: calculateResponsiveWidth(24),
    backgroundColor: '#fff',
  },
  title: {
    marginBottom: calculateResponsiveWidth(32),
    fontSize: calculateResponsiveWidth(32),
    fontWeight: '600',
    color: ColorTheme.findColor('home_string_0'),
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  medal: { width: `${100 / 3}%`, alignItems: 'center', marginBottom: calculateResponsiveWidth(32) },
  picture: { width: PICTURE, height: PICTURE },
  name: {
    marginTop: calculateResponsiveWidth(14),
    fontSize: calculateResponsiveWidth(26),
    lineHeight: calculateResponsiveWidth(40),
    color: ColorTheme.findColor('home_string_2'),
  },
})
