import { NewspaperPicker } from '@/room/NewspaperPicker'
import { RoomNotices } from '@/room/RoomNotices'
import { share } from './share'

const MOST_AT_ONCE = 9

/** Shares newspapers with the room beneath, in the order in which they are chosen. */
export default function NewspaperShareScreen() {
  return (
    <>
      <NewspaperPicker most={MOST_AT_ONCE} needsChoice onSubmit={(newspapers) => share('chatRoomUpdatePicture', [...newspapers])} />
      <RoomNotices />
    </>
  )
}
