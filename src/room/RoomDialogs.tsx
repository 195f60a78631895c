import { observer } from 'mobx-react-lite'
import { useSingleRun } from '@/base/useSingleRun'
import { AlertDialog, type AlertViewData } from '@/components/widget/AlertDialog'
import type { RoomNotice } from './RoomVisit'

type RoomDialogsProps = {
  room: {
    readonly notice: RoomNotice | null
    /** False when the user is still in the room. */
    leave(): Promise<boolean>
    confirmNotice(): void
  }
  /** What is asked before the user leaves. */
  question: AlertViewData
  isLeaving: boolean
  /** What a closed room says of itself. */
  closedText?: string
  onStay: () => void
}

const types = { kicked: 5, duplicateLogin: 6, closed: 7 } as const

/** Asks before a room is left, and tells why it is over for the user. There is no way round the latter. */
export const RoomDialogs = observer(function RoomDialogs({ room, question, isLeaving, closedText, onStay }: RoomDialogsProps) {
  const { notice } = room
  const [, run] = useSingleRun()
  // The question stays when the room could not be left, for another try.
  const leave = () =>
    run(async () => {
      if (await room.leave()) onStay()
    })
  const news: AlertViewData | undefined = notice
    ? { type: types[notice], content: notice === 'closed' ? closedText : undefined }
    : undefined
  return (
    <>
      <AlertDialog visible={isLeaving && !notice} viewData={question} onConfirm={() => void leave()} onClose={onStay} />
      <AlertDialog visible={notice !== null} viewData={news} onConfirm={() => room.confirmNotice()} />
    </>
  )
})
