import { BackHandler } from 'react-native'

/** Listens to the hardware back button, newest listener first; true means "handled". Returns its own removal. */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}
