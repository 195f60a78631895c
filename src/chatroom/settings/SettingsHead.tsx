import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import type { RoomUserInfo } from '@/base/records'
import { ForwardArrow } from '@/components/drawing/ForwardArrow'
import { AvatarMosaic } from '@/components/widget/AvatarMosaic'
import { findColor } from '@/components/widget/ColorTheme'
import { GreenSwitch } from '@/components/widget/GreenSwitch'
import { unit } from '@/components/widget/layout'
import { useRoomMute } from './useRoomMute'

type RoomCardProps = { title?: string; count: number; firstUsers: readonly RoomUserInfo[]; onPress: () => void }

export const RoomCard = ({ title, count, firstUsers, onPress }: RoomCardProps) => (
  <TouchableOpacity accessibilityRole="button" onPress={onPress} style={[styles.row, styles.card]}>
    <AvatarMosaic paths={firstUsers.map(({ avatar }) => avatar)} size={unit(100)} />
    <Text numberOfLines={1} style={styles.name}>
      {title}
    </Text>
    <Text style={[styles.name, styles.count]}>({count})</Text>
    <ForwardArrow width={ARROW} color={GREY} />
  </TouchableOpacity>
)

type MuteRowProps = { initial: boolean; onChange: (isMuted: boolean) => Promise<boolean> }

export function MuteRow({ initial, onChange }: MuteRowProps) {
  const { isMuted, toggle } = useRoomMute(initial, onChange)
  return (
    <View style={[styles.row, styles.mute]}>
      <Text style={styles.label}>全員禁言</Text>
      <GreenSwitch label="全員禁言" isOn={isMuted} onPress={() => void toggle()} />
    </View>
  )
}

export const MembersHead = ({ count, onPress }: { count: number; onPress: () => void }) => (
  <View style={[styles.row, styles.members]}>
    <Text accessibilityRole="header" style={styles.label}>{`聊天室成員(${count})`}</Text>
    <TouchableOpacity accessibilityRole="button" hitSlop={12} onPress={onPress} style={styles.all}>
      <Text style={styles.allText}>全部</Text>
      <ForwardArrow width={ARROW} color={GREY} />
    </TouchableOpacity>
  </View>
)

const GREY = findColor('home_string_1')
const ARROW = unit(36)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: unit(30), borderColor: findColor('home_bg') },
  card: { height: unit(160), borderTopWidth: unit(2), borderBottomWidth: unit(16) },
  name: { flexShrink: 1, marginLeft: unit(24), color: findColor('home_string_0'), fontSize: unit(36), fontWeight: '600' },
  count: { flexShrink: 0, flexGrow: 1, marginLeft: 0 },
  mute: { justifyContent: 'space-between', height: unit(116), borderBottomWidth: unit(16) },
  label: { color: findColor('home_string_0'), fontSize: unit(32), fontWeight: '600' },
  members: { justifyContent: 'space-between', height: unit(100) },
  all: { flexDirection: 'row', alignItems: 'center' },
  allText: { color: GREY, fontSize: unit(28) },
})
