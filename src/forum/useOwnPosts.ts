import { useEffect, useState } from 'react'
import { addEventListener } from '@/base/events'

/** Begins a list anew with each post of the user's own, in one forum or in any. Gives how many there were. */
export function useOwnPosts(refresh: () => void, wantedForum?: string): number {
  const [count, setCount] = useState(0)
  useEffect(() => {
    const subscription = addEventListener('postPublished', ({ forumId }) => {
      if (wantedForum && forumId !== wantedForum) return
      setCount((count) => count + 1)
      refresh()
    })
    return () => subscription.remove()
  }, [refresh, wantedForum])
  return count
}
