import { useEffect, useState } from 'react'
import { addEventListener } from '@/base/events'
import { latest } from '@/base/latest'

type Mute = { isMuted: boolean; toggle: () => Promise<void> }

/** Whether the room is silent: at once as its owner wants it, in the end as the room says. */
export function useRoomMute(initial: boolean | number | undefined, change: (isMuted: boolean) => Promise<boolean>): Mute {
  const [ofRoom, setOfRoom] = useState(Boolean(initial))
  const [wanted, setWanted] = useState<boolean | null>(null)
  const [changes] = useState(latest)
  const isMuted = wanted ?? ofRoom

  useEffect(() => {
    const subscription = addEventListener('chatRoomSettingMuted', (globalMute) => {
      setOfRoom(Boolean(globalMute))
      setWanted(null)
    })
    return () => subscription.remove()
  }, [])

  const toggle = async () => {
    const isCurrent = changes.next()
    setWanted(!isMuted)
    // The room has told the user why.
    if (!(await change(!isMuted)) && isCurrent()) setWanted(null)
  }
  return { isMuted, toggle }
}
