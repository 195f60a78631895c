import { useReducer, useState } from 'react'
import { findPictureSize, rememberPictureSize } from '@/components/widget/pictureSizes'
import { useScrollTracker } from '@/components/widget/TrackedScrollView'
import { heightAt } from '@/components/widget/usePictureHeight'
import type { Size } from '@/platform/types'

/**
 * The height of pages that show one picture each: that of the highest. It changes once, when the last size is known,
 * since each change moves all that stands below.
 */
export function usePagerHeight(pictures: readonly string[], width: number, heightBefore: number) {
  const tracker = useScrollTracker()
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const [missing] = useState(() => new Set<string>())
  const sizes = pictures.map(findPictureSize)
  const isSettled = pictures.every((picture, index) => sizes[index] || missing.has(picture))
  const heights = sizes.map((size) => (size ? heightAt(width, size) : heightBefore))

  const follow = () => {
    if (tracker) tracker.updateContent(redraw)
    else redraw()
  }
  return {
    height: isSettled && heights.length > 0 ? Math.max(...heights) : heightBefore,
    onSize(picture: string, size: Size) {
      const isNew = !findPictureSize(picture)
      rememberPictureSize(picture, size)
      if (isNew) follow()
    },
    onMissing(picture: string) {
      missing.add(picture)
      follow()
    },
  }
}
