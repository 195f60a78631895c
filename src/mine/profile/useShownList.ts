import { type ComponentRef, useLayoutEffect, useRef, useState } from 'react'
import type { ScrollView } from 'react-native'
import { jumpTo } from '@/components/widget/jumpTo'
import type { AnyList } from '@/mine/lists/ListSource'
import type { ProfileTab, ShownList } from './ProfileTab'

/** Which list of a page shows, which others have, and where each was left. */
export function useShownList(tabs: readonly ProfileTab[], keepsLists = false) {
  const [shown, setShown] = useState<ShownList>({ tab: 0, list: 0 })
  const [lastLists, setLastLists] = useState<readonly number[]>([])
  const source = tabs[shown.tab]!.lists[shown.list]!
  const [seen, setSeen] = useState<readonly AnyList[]>([source])
  if (!seen.includes(source)) setSeen([...seen, source])

  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const place = useRef({ offset: 0, headerHeight: 0 })
  const [left] = useState(() => new Map<AnyList, number>())

  const show = (next: ShownList) => {
    if (next.tab === shown.tab && next.list === shown.list) return
    left.set(source, place.current.offset)
    setShown(next)
  }

  const placed = useRef(source)
  useLayoutEffect(() => {
    // A page that comes back from under another one is where it was.
    if (placed.current === source) return
    placed.current = source
    const { offset, headerHeight } = place.current
    // While the header shows, it stays where it is. Browsers round the offset.
    if (offset >= Math.floor(headerHeight)) return jumpTo(scroller, { y: Math.max(headerHeight, left.get(source) ?? 0) })
  }, [source, left])

  return {
    scroller,
    shown,
    seen,
    showTab: (tab: number) => show({ tab, list: (keepsLists && lastLists[tab]) || 0 }),
    showList: (list: number) => {
      setLastLists(tabs.map((_, tab) => (tab === shown.tab ? list : (lastLists[tab] ?? 0))))
      show({ tab: shown.tab, list })
    },
    followScroll: (offset: number) => void (place.current.offset = offset),
    followHeader: (headerHeight: number) => void (place.current.headerHeight = headerHeight),
  }
}
