import { type PropsWithChildren, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type ScrollTracker, TrackerContext, useScrollTracker } from './TrackedScrollView'

type HidablePartProps = PropsWithChildren<{ isHidden: boolean }>

/** One of several parts of a scrolled page, of which one shows at a time. The lists in the others stay as they are. */
export function HidablePart({ isHidden, children }: HidablePartProps) {
  const page = useScrollTracker()
  const [part] = useState(() => page && createPart(page))
  useLayoutEffect(() => part?.setHidden(isHidden), [isHidden, part])
  return (
    <TrackerContext.Provider value={part && part.tracker}>
      <View style={isHidden && styles.hidden}>{children}</View>
    </TrackerContext.Provider>
  )
}

/** Hears of the page's scrolling while the part shows, and once when it shows again. */
function createPart(page: ScrollTracker) {
  let isHidden = false
  let start: number | undefined
  const tracker: ScrollTracker = {
    ...page,
    findStart: (view) => (isHidden ? start : (start = page.findStart(view))),
    listen: (listener) => page.listen((hasNewContent) => isHidden || listener(hasNewContent)),
  }
  return {
    tracker,
    setHidden(next: boolean) {
      const isBack = isHidden && !next
      isHidden = next
      if (isBack) page.updateContent()
    },
  }
}

const styles = StyleSheet.create({ hidden: { display: 'none' } })
