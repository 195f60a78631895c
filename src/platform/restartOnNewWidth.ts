import { reloadAppAsync } from 'expo'
import { Dimensions } from 'react-native'

const RESIZING_MS = 500

const readWidth = (): number => Math.round(Dimensions.get('window').width)

/**
 * Starts the app anew once its window has another width, in a split screen or on a phone that is unfolded: all sizes
 * follow the width, and style sheets are built once.
 */
export function restartOnNewWidth(): void {
  const width = readWidth()
  let rest: ReturnType<typeof setTimeout> | undefined
  Dimensions.addEventListener('change', () => {
    clearTimeout(rest)
    rest = setTimeout(() => readWidth() !== width && void reloadAppAsync(), RESIZING_MS)
  })
}
