import { useReducer } from 'react'
import { useCardDistance } from '@/pictures/cardDistance'
import { usePictureTurn } from '@/pictures/pictureTurns'
import type { Size } from '@/platform/types'
import { findPictureSize, rememberPictureSize } from './pictureSizes'
import { useScrollTracker } from './TrackedScrollView'

/** A picture may be this many times as high as wide, or as wide as high, before it would break its card. */
const SLENDEREST = 6

/** How high a picture of this size stands at a width. */
export const heightAt = (width: number, size: Size): number =>
  width * Math.min(SLENDEREST, Math.max(1 / SLENDEREST, size.height / size.width))

type PicturePlace = {
  height: number
  /** False while `height` is a guess: painted now, the picture would be squashed. */
  isKnown: boolean
  /** The address; nothing until it is the picture's turn to load. */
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
  const { isDue, onLoadEnd } = usePictureTurn(address ?? '', useCardDistance())
  const size = findPictureSize(address)

  return {
    height: size ? heightAt(width, size) : heightBefore,
    isKnown: size !== undefined,
    source: (isDue && address) || undefined,
    onLoad(loaded) {
      onLoadEnd()
      rememberPictureSize(address, loaded)
      if (findPictureSize(address) === size) return
      if (tracker) tracker.updateContent(redraw)
      else redraw()
    },
  }
}
