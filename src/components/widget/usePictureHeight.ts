import { useReducer } from 'react'
import type { Size } from '@/platform/types'
import { findPictureSize, rememberPictureSize } from './pictureSizes'
import { useScrollTracker } from './TrackedScrollView'

/** A picture may be this many times as high as wide, or as wide as high, before it would break its card. */
const SLENDEREST = 6

/**
 * Height of a picture shown at a given width. One seen before has its place from the first frame, a new one
 * takes it when its `onLoad` tells the size in pixels.
 */
export function usePictureHeight(address: string | null | undefined, width: number, heightBefore = width): { height: number; onLoad: (size: Size) => void } {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const tracker = useScrollTracker()
  const size = findPictureSize(address)

  return {
    height: size ? width * Math.min(SLENDEREST, Math.max(1 / SLENDEREST, size.height / size.width)) : heightBefore,
    onLoad(loaded) {
      rememberPictureSize(address, loaded)
      const known = findPictureSize(address)
      if (known === size) return
      redraw()
      tracker?.announceLayout()
    },
  }
}
