import { canGoBack, goBack, replace, topScreen } from '@/app/navigation'

/** Closes a screen that has done its work, unless the user is elsewhere by now. */
export function leaveWhenInFront(key: string): void {
  if (topScreen() !== key) return
  if (canGoBack()) goBack()
  else replace('MainTab')
}
