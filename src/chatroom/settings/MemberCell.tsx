import { memo } from 'react'
import { StyleSheet, Text, TouchableOpacity } from 'react-native'
import type { RoomUserInfo } from '@/base/records'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { MemberAvatar, nameInRoom } from '@/room/MemberAvatar'

type MemberCellProps = { user: RoomUserInfo; isOwner: boolean; onPress: (userId: string) => void }

export const MemberCell = memo(function MemberCell({ user, isOwner, onPress }: MemberCellProps) {
  return (
    <TouchableOpacity accessibilityRole="button" disabled={!user.userExists} onPress={() => onPress(user.userId)} style={styles.cell}>
      <MemberAvatar user={user} isOwner={isOwner} size={unit(100)} />
      <Text numberOfLines={1} style={styles.name}>
        {nameInRoom(user)}
      </Text>
    </TouchableOpacity>
  )
})

const styles = StyleSheet.create({
  cell: { alignItems: 'center', paddingHorizontal: unit(8), paddingVertical: unit(16) },
  name: { maxWidth: '100%', marginTop: unit(18), color: findColor('home_string_2'), fontSize: unit(24), lineHeight: unit(34) },
})
