import { push } from '@/app/navigation'
import type { Seat, VoiceRoom } from '@/voice/room/main/VoiceRoom'
import { VChatRoomApplySpeakView } from './VChatRoomApplySpeakView'
import { VChatRoomMoreControlView } from './VChatRoomMoreControlView'
import { VChatRoomUpUsersMicControlView } from './VChatRoomUpUsersMicControlView'

/** One at a time. */
export type RoomSheet = { name: 'takeSeat' } | { name: 'leaveSeat' } | { name: 'more' } | { name: 'microphone'; seat: Seat }

type RoomSheetsProps = { room: VoiceRoom; sheet: RoomSheet | null; onClose: () => void }

/** The sheet that is open over the room, if any is. */
export function RoomSheets({ room, sheet, onClose }: RoomSheetsProps) {
  const { microphone, orders, subject } = room
  const openSettings = () =>
    room.info && push('VChatRoomSettingView', { type: 'vchat', roomInfo: room.info, asyncStorageRoomInfoData: subject.memo })
  const openBackground = () => room.info && push('VChatRoomSendBackgroundPic', { roomInfo: room.info })

  switch (sheet?.name) {
    case 'takeSeat':
      return <VChatRoomApplySpeakView isUp onConfirm={() => void microphone.takeSeat()} onClose={onClose} />
    case 'leaveSeat':
      return <VChatRoomApplySpeakView isUp={false} onConfirm={() => void microphone.leaveSeat()} onClose={onClose} />
    case 'microphone':
      return <VChatRoomUpUsersMicControlView orders={orders} seat={sheet.seat} onClose={onClose} />
    case 'more':
      return (
        <VChatRoomMoreControlView
          room={room}
          clickSettingRoomInfoBtn={openSettings}
          clickSendBackgroundPicBtn={openBackground}
          onClose={onClose}
        />
      )
    default:
      return null
  }
}
