import { StyleSheet, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import type { AvatarPath } from '@/home/rooms'
import { UserAvatar } from '@/home/UserAvatar'

const SIZE = unit(100)
const HALF = SIZE / 2
/** Tiles reach beyond the circle by this much, which leaves a seam of twice that between them. */
const EDGE = unit(2)

const left = { left: -EDGE, width: HALF }
const right = { right: -EDGE, width: HALF }
const top = { top: -EDGE, height: HALF }
const bottom = { bottom: -EDGE, height: HALF }
const whole = { top: 0, height: SIZE }

/** By the number of avatars. */
// prettier-ignore
const mosaics = [
  [],
  [{ ...whole, left: 0, width: SIZE }],
  [{ ...left, ...whole }, { ...right, ...whole }],
  [{ ...left, ...whole }, { ...right, ...top }, { ...right, ...bottom }],
  [{ ...left, ...top }, { ...right, ...top }, { ...left, ...bottom }, { ...right, ...bottom }],
]

/** A circle made of up to four members. */
export function AvatarMosaic({ avatars = [] }: { avatars?: AvatarPath[] }) {
  const tiles = mosaics[Math.min(avatars.length, 4)]!
  return (
    <View style={styles.circle}>
      {tiles.map((tile, position) => (
        <UserAvatar key={position} imagePath={avatars[position]} style={styles.avatar} containerStyle={[styles.tile, tile]} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: HALF,
    overflow: 'hidden',
    backgroundColor: findColor('home_topNavigation_bg'),
  },
  tile: { position: 'absolute' },
  avatar: { width: SIZE, height: SIZE },
})
