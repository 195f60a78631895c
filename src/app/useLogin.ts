import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { addEventListener } from './base/events'
import { LOGIN_ROUTE_NAME } from './base/routeNames'
import { push, returnTo } from './navigation'
import type { AppRoutes } from './routeTypes'
import { userStore } from './UserStore'

/** Tells whether the user is logged in. A guest goes to the login, and from there back to the screen with what he wrote. */
export function useLogin(name: keyof AppRoutes): () => boolean {
  const isAtLogin = useRef(false)
  useFocusEffect(useCallback(() => void (isAtLogin.current = false), []))
  useEffect(() => {
    const subscription = addEventListener('loginStatusChanges', () => {
      // The login would else put new main tabs over everything.
      if (isAtLogin.current && userStore.isLogin) returnTo(name)
    })
    return () => subscription.remove()
  }, [name])
  return () => {
    if (userStore.isLogin) return true
    isAtLogin.current = true
    push(LOGIN_ROUTE_NAME)
    return false
  }
}
