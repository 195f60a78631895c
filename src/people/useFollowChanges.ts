import { useEffect, useEffectEvent } from 'react'
import { addEventListener } from '@/base/events'

/** Somebody, and whether the user follows him. */
export type Followed = { userId: string; isFollowed: boolean }

/** Runs whenever the user follows somebody, or follows him no more, on whatever screen. */
export function useFollowChanges(onChange?: (person: Followed) => void): void {
  const hear = useEffectEvent((person: Followed) => onChange?.(person))
  useEffect(() => {
    const subscription = addEventListener('DETAIL_NOTE_STATUS_CHANGES', ({ postUserId, isFollow }) =>
      hear({ userId: postUserId, isFollowed: isFollow === 'y' }),
    )
    return () => subscription.remove()
  }, [])
}
