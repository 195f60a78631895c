import { AppState, type AppStateStatus } from 'react-native'

const onChangeTo = (wanted: AppStateStatus) => (listener: () => void) => {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === wanted) listener()
  })
  return () => subscription.remove()
}

/** Calls back each time the app comes to the front again. Returns its own removal. */
export const onAppActive = onChangeTo('active')

/** Calls back each time the app goes out of sight, where it may end without another word. Returns its own removal. */
export const onAppHidden = onChangeTo('background')
