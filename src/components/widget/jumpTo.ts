import type { ComponentRef, RefObject } from 'react'
import type { ScrollView } from 'react-native'

/**
 * For a layout effect: puts a list where the drawing under way has something. A phone scrolls before it draws, and gets no
 * further than what was there, so it jumps once more in the next frame. Gives what ends that.
 */
export function jumpTo(list: RefObject<ComponentRef<typeof ScrollView> | null>, place: { x?: number; y?: number }): () => void {
  const jump = () => list.current?.scrollTo({ ...place, animated: false })
  jump()
  const frame = requestAnimationFrame(jump)
  return () => cancelAnimationFrame(frame)
}
