import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { closeScreen } from './navigation'
import { requireLogin } from './requireLogin'
import { userStore } from './UserStore'

/** Sends a guest to the login. Who comes back from there without one leaves the screen too. */
export function useMembersOnly(screenKey: string): void {
  const hasAsked = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (userStore.isLogin) return void (hasAsked.current = false)
      if (hasAsked.current) return closeScreen(screenKey)
      hasAsked.current = true
      requireLogin()
    }, [screenKey]),
  )
}
