import { StyleSheet, View } from 'react-native'
import { calculateResponsiveWidth } from '@/components/widget/layout'

const cards = [0, 1, 2, 3]

/** Grey cards in the places of those that are on their way. */
export const FeedSkeleton = () => (
  <View accessibilityLabel="加载中" style={styles.cards}>
    {cards.map((card) => (
      <View key={card} style={styles.card}>
        <View style={styles.picture} />
        <View style={styles.title} />
        <View style={[styles.title, styles.series]} />
      </View>
    ))}
  </View>
)

const GREY = '#F0F0F0'

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', padding: calculateResponsiveWidth(10) },
  card: {
    width: calculateResponsiveWidth(351),
    margin: calculateResponsiveWidth(7),
    paddingBottom: calculateResponsiveWidth(24),
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: '#ffffff',
  },
  picture: { height: calculateResponsiveWidth(360), backgroundColor: GREY },
  title: {
    width: '70%',
    height: calculateResponsiveWidth(28),
    marginTop: calculateResponsiveWidth(20),
    marginLeft: calculateResponsiveWidth(20),
    borderRadius: calculateResponsiveWidth(6),
    backgroundColor: GREY,
  },
  series: { width: '40%' },
})
