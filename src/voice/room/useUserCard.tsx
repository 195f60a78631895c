import { type ReactElement, useCallback, useState } from 'react'
import { CommonString } from '@/app/base/CommonString'
import { emitEvent, EVENT_TYPES } from '@/app/base/events'
import { latest } from '@/app/base/latest'
import type { RoomUserInfo } from '@/app/base/records'
import { toggleFollow, turnOver } from '@/app/toggles'
import { AlertDialog } from '@/components/widget/AlertDialog'
import { showCentredToast } from '@/components/widget/CentredToast'
import { requestUserCard } from './requestUserCard'
import { VChatRoomUserInfoView } from './VChatRoomUserInfoView'

const flagOf = (user: RoomUserInfo) => (user.isFocus ? 'y' : 'n')

/**
 * The card of somebody in a room, with the way to follow him. The screen puts `userCard` after all else, and
 * `onViewProfile` opens the profile in the way that leads back to the screen.
 */
export function useUserCard(onViewProfile: (userId: string) => void): { showUser: (userId: string) => void; userCard: ReactElement } {
  const [user, setUser] = useState<RoomUserInfo | null>(null)
  const [leaving, setLeaving] = useState<RoomUserInfo | null>(null)
  const [lookUps] = useState(latest)

  const showUser = useCallback(
    async (userId: string) => {
      const isCurrent = lookUps.next()
      const found = await requestUserCard(userId)
      if (found && isCurrent()) setUser(found)
    },
    [lookUps],
  )
  const close = useCallback(() => setUser(null), [])
  const stay = useCallback(() => setLeaving(null), [])

  const follow = async (person: RoomUserInfo) => {
    const isFollow = await toggleFollow(person.userId, flagOf(person))
    if (!isFollow) return
    showCentredToast(isFollow === 'y' ? CommonString.FocusOk : CommonString.FocusCancel)
    emitEvent(EVENT_TYPES.DETAIL_NOTE_STATUS_CHANGES, { postUserId: person.userId, isFollow })
    const fans = turnOver({ flag: flagOf(person), count: person.fans }).count
    setUser((shown) => (shown?.userId === person.userId ? { ...shown, isFocus: isFollow === 'y', fans } : shown))
  }

  const userCard = (
    <>
      {user && (
        <VChatRoomUserInfoView
          user={user}
          clickFocusBtn={(person) => (person.isFocus ? setLeaving(person) : void follow(person))}
          clickUserViewBtn={({ userId }) => {
            onViewProfile(userId)
            close()
          }}
          onClose={close}
        />
      )}
      <AlertDialog
        visible={leaving !== null}
        viewData={askToUnfollow}
        onClose={stay}
        onConfirm={() => {
          stay()
          if (leaving) void follow(leaving)
        }}
      />
    </>
  )
  return { showUser, userCard }
}

const askToUnfollow = { type: 2 } as const
