import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { onAppActive } from '@/platform/appState'

/** Runs when the user comes to a screen, also back from another one or from another app. */
export function useReturn(run: () => void): void {
  useFocusEffect(
    useCallback(() => {
      run()
      return onAppActive(run)
    }, [run]),
  )
}
