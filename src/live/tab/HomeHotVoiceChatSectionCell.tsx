import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { unit } from '@/components/widget/layout'
import { LiveLotteryListItemVoiceChat } from '@/room/LiveLotteryListItemVoiceChat'
import type { RoomListEntry } from '@/room/rooms'

type VoiceRoomRowProps = { data: RoomListEntry[]; onVoiceChatItemClick: (room: RoomListEntry) => void }

/** Up to two voice rooms side by side. */
export const HomeHotVoiceChatSectionCell = memo(function HomeHotVoiceChatSectionCell({ data, onVoiceChatItemClick }: VoiceRoomRowProps) {
  if (data.length === 0) return null
  return (
    <View style={styles.row}>
      {data.slice(0, 2).map((room) => (
        <LiveLotteryListItemVoiceChat key={room.roomId} data={room} focusClick={onVoiceChatItemClick} />
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: unit(10),
    paddingBottom: unit(10),
  },
})
