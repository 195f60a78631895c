import { addEventListener, type EventSubscription } from '@/base/events'
import { LOGIN_ROUTE_NAME } from '@/base/routeNames'
import { closeAbove, isOpen, push, topScreen } from './navigation'
import { userStore } from './UserStore'

let login: EventSubscription | undefined

/** True for a user. A guest goes to the login, and from there back to the screen that he came from, as he left it. */
export function requireLogin(): boolean {
  if (userStore.isLogin) return true
  const origin = topScreen()
  push(LOGIN_ROUTE_NAME)
  const loginScreen = topScreen()
  login?.remove()
  login = addEventListener('loginStatusChanges', () => {
    login?.remove()
    // The login would else put new main tabs over everything. Who left it meanwhile has logged in for another reason.
    if (userStore.isLogin && origin && isOpen(loginScreen)) closeAbove(origin)
  })
  return false
}
