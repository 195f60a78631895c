import { reloadAppAsync } from 'expo'
import { Dimensions } from 'react-native'

const RESIZING_MS = 500
/** So long the phone takes to hear that a call is over. */
const GOODBYE_MS = 300

const readWidth = (): number => Math.round(Dimensions.get('window').width)
const listeners = new Set<() => void>()

/**
 * Starts the app anew once its window has another width, in a split screen or on a phone that is unfolded: all sizes
 * follow the width, and style sheets are built once.
 */
export function restartOnNewWidth(): void {
  const width = readWidth()
  let rest: ReturnType<typeof setTimeout> | undefined
  Dimensions.addEventListener('change', () => {
    clearTimeout(rest)
    rest = setTimeout(() => readWidth() !== width && restart(), RESIZING_MS)
  })
}

/** Calls back in time to give back what the phone would keep for the app, such as its microphone. Returns its own removal. */
export function onRestart(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function restart(): void {
  for (const listener of listeners) listener()
  setTimeout(() => void reloadAppAsync(), GOODBYE_MS)
}
