import type { ComponentRef } from 'react'
import type { ScrollView } from 'react-native'

const SLIDE = { duration: 400, easing: 'ease-in-out' }

/** The row jumps, and its pages slide after it by themselves: a scroll would run scripts and draw the page anew at each step. */
export function slideTo(row: ComponentRef<typeof ScrollView> | null, x: number): void {
  const place = row?.getScrollableNode() as HTMLElement | undefined
  const pages = row?.getInnerViewRef() as unknown as HTMLElement | undefined
  if (!place || !pages) return
  // Else the row would follow its pages back to where they come from.
  place.style.scrollSnapType = 'none'
  // With a layer of their own from now on, no turn makes the browser sort the page's layers again.
  pages.style.willChange = 'transform'
  const slide = pages.animate([{ transform: `translateX(${x - place.scrollLeft}px)` }, { transform: 'none' }], SLIDE)
  slide.onfinish = () => (place.style.scrollSnapType = '')
  place.scrollLeft = x
}
