import { useEffect, useReducer, useState } from 'react'
import type { Size } from '@/platform/types'
import { findPictureSize, rememberPictureSize } from './pictureSizes'
import { useScrollTracker } from './TrackedScrollView'

/** A picture may be this many times as high as wide, or as wide as high, before it would break its card. */
const SLENDEREST = 6

type PicturePlace = {
  height: number
  /** The address; nothing while the list flies by too fast for pictures. */
  source: string | undefined
  /** Takes the size in pixels. */
  onLoad: (size: Size) => void
}

/**
 * The place of a picture shown at a given width. One seen before has it from the first frame, a new one takes
 * it when its size is known.
 */
export function usePictureHeight(address: string | null | undefined, width: number, heightBefore = width): PicturePlace {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const tracker = useScrollTracker()
  const [isWanted, setWanted] = useState(() => tracker?.flight.isCalm() ?? true)
  useEffect(() => (isWanted ? undefined : tracker?.flight.whenCalm(() => setWanted(true))), [isWanted, tracker])
  const size = findPictureSize(address)

  return {
    height: size ? width * Math.min(SLENDEREST, Math.max(1 / SLENDEREST, size.height / size.width)) : heightBefore,
    source: (isWanted && address) || undefined,
    onLoad(loaded) {
      rememberPictureSize(address, loaded)
      if (findPictureSize(address) === size) return
      if (tracker) tracker.updateContent(redraw)
      else redraw()
    },
  }
}
