import { useEffect } from 'react'
import { onBackButton } from '@/platform/backButton'

/** Gives the phone's back button to `handler`; without one it goes on to the screens. */
export function useBackButton(handler: (() => void) | undefined): void {
  useEffect(() => {
    if (!handler) return
    return onBackButton(() => {
      handler()
      return true
    })
  }, [handler])
}
