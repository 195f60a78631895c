import { goBack } from '@/app/navigation'
import { emitEvent } from '@/base/events'
import { NewspaperPicker } from '@/room/NewspaperPicker'
import { RoomNotices } from '@/room/RoomNotices'

const MOST_AT_ONCE = 9

/** Shares newspapers with the room beneath, in the order in which they are chosen. */
export default function NewspaperShareScreen() {
  return (
    <>
      <NewspaperPicker
        most={MOST_AT_ONCE}
        needsChoice
        onSubmit={(newspapers) => {
          emitEvent('chatRoomUpdatePicture', [...newspapers])
          goBack()
        }}
      />
      <RoomNotices />
    </>
  )
}
