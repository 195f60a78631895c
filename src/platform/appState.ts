import { AppState } from 'react-native'

/** Calls back each time the app comes to the front again. Returns its own removal. */
export function onAppActive(listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') listener()
  })
  return () => subscription.remove()
}
