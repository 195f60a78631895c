import { useEffect, useState } from 'react'
import { openTab } from '@/app/navigation'
import { addEventListener, emitEvent } from '@/base/events'
import { AlertDialog } from '@/components/widget/AlertDialog'
import { useChatRoomWebSocketContext } from './WebSocketProvider'

const notices = { isKickOut: { type: 5 }, isDuplicateLogin: { type: 6 } } as const
type Notice = keyof typeof notices

/**
 * Tells the user of a screen over a room that the room has removed him, or that he has logged in elsewhere.
 * The one way on is home, out of the room. `onOthers` hears when it happened to somebody else.
 */
export function RoomNotices({ onOthers }: { onOthers?: () => void }) {
  const { disconnect } = useChatRoomWebSocketContext()
  const [name, setName] = useState<Notice>('isKickOut')
  const [isVisible, setVisible] = useState(false)

  useEffect(() => {
    const listenTo = (event: Notice) =>
      addEventListener(event, ({ isMe }) => {
        if (!isMe) return onOthers?.()
        setName(event)
        setVisible(true)
      })
    const subscriptions = [listenTo('isKickOut'), listenTo('isDuplicateLogin')]
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [onOthers])

  const leave = () => {
    setVisible(false)
    disconnect()
    emitEvent('leaveRoom', {})
    openTab('HomeTab', 'Home')
  }
  return <AlertDialog visible={isVisible} viewData={notices[name]} onConfirm={leave} />
}
