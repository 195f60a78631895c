import { type ComponentRef, type PropsWithChildren, useState } from 'react'
import type { View } from 'react-native'
import { type ScrollTracker, TrackerContext, useScrollTracker } from '@/components/widget/TrackedScrollView'

type ScrollTargetProps = PropsWithChildren<{
  /** Returns the view to which the page is about to scroll, or null. Only the function of the first render is called. */
  findTarget: () => ComponentRef<typeof View> | null
}>

/**
 * Renders the lists inside as if the page had already scrolled down to the target. Lists only render rows near the visible part,
 * so on a slow phone the user would see grey placeholders there for more than a second.
 */
export function ScrollTarget({ findTarget, children }: ScrollTargetProps) {
  const page = useScrollTracker()
  const [tracker] = useState(() => page && createTracker(page, findTarget))
  return <TrackerContext.Provider value={tracker}>{children}</TrackerContext.Provider>
}

const createTracker = (page: ScrollTracker, findTarget: ScrollTargetProps['findTarget']): ScrollTracker => ({
  ...page,
  get visible() {
    const { offset, height } = page.visible
    const target = findTarget()
    const start = target ? page.findStart(target) : undefined
    return start !== undefined && start > offset + height ? { offset: start, height } : page.visible
  },
})
