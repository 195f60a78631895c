import { type ReactElement, useCallback, useState } from 'react'
import { toggleFollow } from '@/app/toggles'
import { AlertDialog } from '@/components/widget/AlertDialog'
import { follow } from './follow'
import { type Followed, useFollowChanges } from './useFollowChanges'

type Following = {
  /** Follows at once, and asks before it ends a following. A guest who wants to follow goes to the login. */
  pressFollow: (person: Followed) => void
  /** The question. The screen puts it after all else. */
  unfollowDialog: ReactElement
}

/**
 * The follow buttons of a screen. `onChange` turns the flag of whomever the user follows, or follows no more, there
 * or on another screen.
 */
export function useFollowing(onChange?: (person: Followed) => void): Following {
  const [leaving, setLeaving] = useState('')
  const stay = useCallback(() => setLeaving(''), [])
  const leave = () => {
    stay()
    void toggleFollow(leaving, 'y')
  }
  const pressFollow = useCallback(({ userId, isFollowed }: Followed) => {
    if (isFollowed) setLeaving(userId)
    else follow(userId)
  }, [])
  useFollowChanges(onChange)
  return { pressFollow, unfollowDialog: <AlertDialog visible={leaving !== ''} viewData={question} onClose={stay} onConfirm={leave} /> }
}

const question = { type: 2 } as const
