import { canGoBack, goBack, replaceErrand, routeBeneath, topScreen } from '@/app/navigation'
import { emitEvent } from '@/base/events'

const LEAVE_AFTER_MS = 50

/** `act` for later: it does nothing once the user has left the present screen by himself. */
export function fromHere<Args extends unknown[]>(act: (...args: Args) => void): (...args: Args) => void {
  const screen = topScreen()
  return (...args) => {
    if (topScreen() === screen) act(...args)
  }
}

/** Tells the whole app that somebody else is here now, then lets `leave` close the screen. */
export function announceLoginChange(leave: () => void): void {
  emitEvent('loginStatusChanges', {})
  setTimeout(leave, LEAVE_AFTER_MS)
}

/** The way back from these main tabs leads to where the reader was before he began to log in. */
export const openMainTabs = (): void => replaceErrand(['PasswordLogin', 'Signin', 'Register'], 'MainTab')

/** A screen opened by its address has none beneath it. */
export const goBackOrHome = (): void => (canGoBack() ? goBack() : openMainTabs())

/** Who came from the password login is done with that one too. */
export const leaveSignin = (): void => (routeBeneath() === 'PasswordLogin' ? openMainTabs() : goBackOrHome())
