import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { PlayMark } from '@/components/drawing/PlayMark'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { calculateResponsiveWidth } from '@/components/widget/layout'

type ReplayCardProps = { lottery: string | null; caption: string; onPress: () => void }

/** The poster of a lottery's films with the name of one of them. */
export function ReplayCard({ lottery, caption, onPress }: ReplayCardProps) {
  const poster = lottery === 'a6' ? 'ad_image/Live_lottery_initial_screen.png' : 'ad_image/live_bg_hk6.jpg'
  return (
    <View style={styles.slot}>
      <TouchableOpacity accessibilityRole="button" activeOpacity={0.8} onPress={onPress} style={styles.card}>
        <Image source={getImage(poster)} resizeMode="stretch" style={styles.poster} />
        <Text numberOfLines={1} style={styles.caption}>
          {caption}
        </Text>
        <View style={styles.play}>
          <PlayMark width={calculateResponsiveWidth(60)} />
        </View>
      </TouchableOpacity>
    </View>
  )
}

const WIDTH = calculateResponsiveWidth(345)

const styles = StyleSheet.create({
  slot: { alignItems: 'center', justifyContent: 'center', width: WIDTH, height: calculateResponsiveWidth(278) },
  card: {
    alignItems: 'center',
    width: WIDTH,
    height: calculateResponsiveWidth(258),
    borderWidth: calculateResponsiveWidth(1),
    borderRadius: calculateResponsiveWidth(20),
    borderColor: ColorTheme.findColor('btn_border_notChose'),
    overflow: 'hidden',
    backgroundColor: ColorTheme.findColor('home_topNavigation_bg'),
  },
  poster: { width: WIDTH, height: calculateResponsiveWidth(197) },
  caption: {
    color: ColorTheme.findColor('home_string_0'),
    fontSize: calculateResponsiveWidth(28),
    lineHeight: calculateResponsiveWidth(60),
  },
  play: { position: 'absolute', top: calculateResponsiveWidth(70) },
})
