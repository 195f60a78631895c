import { userStore } from '@/app/UserStore'
import { useFreshList } from '@/base/useFreshList'
import { requestRooms } from '@/room/roomLists'
import type { RoomListEntry } from '@/room/rooms'
import { requestMessages } from '@/social/notices'
import type { SystemMessage } from '@/social/SystemMessage'

/** Among so many messages there is one of each kind. */
const MESSAGES = 15
const ROOMS = 2

const isNotice = ({ type }: SystemMessage) => type === 's' || type === 'z'
const isInvitation = ({ type }: SystemMessage) => type === 't'

/** The newest invitation and the newest notice. */
async function loadNewest() {
  const { rows } = await requestMessages({ page: 1, size: MESSAGES, ...(userStore.isLogin && { userId: userStore.userId }) })
  return { rows: [rows.find(isInvitation), rows.find(isNotice)].filter((message) => message !== undefined), isLast: true }
}

export type Inbox = { messages: SystemMessage[]; rooms: RoomListEntry[]; reload: () => void }

/** What is new for the user, and his own rooms. Another account starts empty. */
export function useInbox(): Inbox {
  const { userId } = userStore
  const messages = useFreshList(`messages ${userId}`, loadNewest, { idOf: ({ msgId }) => msgId })
  const rooms = useFreshList(
    userId ? `rooms ${userId}` : null,
    async () => ({ rows: await requestRooms({ page: 1, size: ROOMS, userId }), isLast: true }),
    { idOf: ({ roomId }) => roomId },
  )
  const reload = () => {
    messages.reload()
    rooms.reload()
  }
  return { messages: messages.items, rooms: rooms.items, reload }
}
