import { StyleSheet, Text, View } from 'react-native'
import { Members } from '@/components/drawing/Members'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import type { AvatarPath } from '@/home/rooms'
import { UserAvatar } from '@/home/UserAvatar'

const SMALL_AVATARS = 4

/** The first member large, the next ones small, and how many there are. */
export function MemberBar({ avatars = [], count = 0 }: { avatars?: AvatarPath[]; count?: number }) {
  const [first, ...others] = avatars
  return (
    <View style={styles.area}>
      <View style={styles.bar}>
        {others.slice(0, SMALL_AVATARS).map((avatar, position) => (
          <UserAvatar
            key={position}
            imagePath={avatar}
            style={styles.small}
            containerStyle={[
              styles.small,
              styles.smallPlace,
              { left: calculateResponsiveWidth(15 + 30 * (position + 1)), zIndex: SMALL_AVATARS + 1 - position },
            ]}
          />
        ))}
        <View style={styles.count}>
          <Members width={calculateResponsiveWidth(34)} />
          <Text style={styles.countText}>{count}</Text>
        </View>
      </View>
      {avatars.length > 0 && <UserAvatar imagePath={first} style={styles.large} containerStyle={[styles.large, styles.largePlace]} />}
    </View>
  )
}

const { findColor } = ColorTheme
const BAR_WIDTH = 283
const AREA_WIDTH = 320

const styles = StyleSheet.create({
  area: {
    justifyContent: 'flex-end',
    alignItems: 'flex-end',
    width: calculateResponsiveWidth(AREA_WIDTH),
    height: calculateResponsiveWidth(80),
    marginTop: calculateResponsiveWidth(20),
  },
  bar: {
    width: calculateResponsiveWidth(BAR_WIDTH),
    height: calculateResponsiveWidth(50),
    borderRadius: calculateResponsiveWidth(25),
    backgroundColor: findColor('home_topNavigation_bg'),
  },
  small: { width: calculateResponsiveWidth(40), height: calculateResponsiveWidth(40), borderRadius: calculateResponsiveWidth(20) },
  smallPlace: { position: 'absolute', top: calculateResponsiveWidth(5) },
  large: { width: calculateResponsiveWidth(80), height: calculateResponsiveWidth(80), borderRadius: calculateResponsiveWidth(40) },
  largePlace: { position: 'absolute', bottom: 0, left: calculateResponsiveWidth(AREA_WIDTH - BAR_WIDTH - 40) },
  count: {
    position: 'absolute',
    top: 0,
    right: calculateResponsiveWidth(20),
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: calculateResponsiveWidth(6),
  },
  countText: { color: findColor('home_string_2'), fontSize: calculateResponsiveWidth(28) },
})
