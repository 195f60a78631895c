import { type ReactElement, useCallback, useState } from 'react'
import { toggleFollow, turnOver } from '@/app/toggles'
import { CommonString } from '@/base/CommonString'
import { emitEvent, EVENT_TYPES } from '@/base/events'
import type { RoomUserInfo } from '@/base/records'
import { AlertDialog } from '@/components/widget/AlertDialog'
import { showCentredToast } from '@/components/widget/CentredToast'

type Following = {
  /** Follows at once; asks before it ends a following. */
  pressFollow: (user: RoomUserInfo) => void
  /** The question. The screen puts it after all else. */
  unfollowDialog: ReactElement
}

/** The follow button of somebody around the rooms. `onChange` gets how he stands once the service has taken the change. */
export function useFollowing(onChange: (user: RoomUserInfo) => void): Following {
  const [leaving, setLeaving] = useState<RoomUserInfo | null>(null)
  const stay = useCallback(() => setLeaving(null), [])

  const toggle = async (user: RoomUserInfo) => {
    const flag = user.isFocus ? 'y' : 'n'
    const isFollow = await toggleFollow(user.userId, flag)
    if (!isFollow) return
    showCentredToast(isFollow === 'y' ? CommonString.FocusOk : CommonString.FocusCancel)
    emitEvent(EVENT_TYPES.DETAIL_NOTE_STATUS_CHANGES, { postUserId: user.userId, isFollow })
    onChange({ ...user, isFocus: isFollow === 'y', fans: turnOver({ flag, count: user.fans }).count })
  }
  const leave = () => {
    stay()
    if (leaving) void toggle(leaving)
  }
  return {
    pressFollow: (user) => (user.isFocus ? setLeaving(user) : void toggle(user)),
    unfollowDialog: <AlertDialog visible={leaving !== null} viewData={question} onClose={stay} onConfirm={leave} />,
  }
}

const question = { type: 2 } as const
