import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { ERROR_MESSAGES } from '@/base/codes'
import type { ChatRoomModel, RoomNotice } from '@/chatroom/main/ChatRoomModel'
import { AlertDialog, type AlertViewData } from '@/components/widget/AlertDialog'

const notices: Record<RoomNotice, AlertViewData> = {
  kicked: { type: 5 },
  duplicateLogin: { type: 6 },
  closed: { type: 7, content: ERROR_MESSAGES.CHAT_ROOM_CLOSED },
}

/** Tells why the room is over for the user. There is no way round it. */
export const NoticeDialog = observer(function NoticeDialog({ room }: { room: ChatRoomModel }) {
  const { notice } = room
  return <AlertDialog visible={notice !== null} viewData={notice ? notices[notice] : undefined} onConfirm={() => room.confirmNotice()} />
})

const questionOf = (content: string): AlertViewData => ({ type: 4, title: '离开聊天室', content, confirmBtn: { content: '确定离开' } })
const ownerQuestion = questionOf('房主离开后，聊天室将会解散，\n确定离开吗？')
const memberQuestion = questionOf('聊天室讯息将会清除，\n确定离开吗？')

type LeaveDialogProps = { room: ChatRoomModel; visible: boolean; onClose: () => void }

/** Stays open when the room could not be left, for another try. */
export function LeaveDialog({ room, visible, onClose }: LeaveDialogProps) {
  const [isLeaving, setLeaving] = useState(false)
  const leave = async () => {
    if (isLeaving) return
    setLeaving(true)
    const hasLeft = await room.leave()
    setLeaving(false)
    if (hasLeft) onClose()
  }
  const question = room.isOwner ? ownerQuestion : memberQuestion
  return <AlertDialog visible={visible && !room.notice} viewData={question} onConfirm={() => void leave()} onClose={onClose} />
}
