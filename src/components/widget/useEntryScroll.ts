import { type ComponentRef, useEffect, useRef, useState } from 'react'
import type { ScrollView, View } from 'react-native'

/** Scrolls an entry of a row to the left edge a little later, when a list that has just come has its place. */
export function useEntryScroll(edge: number) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const [entries] = useState(() => new Map<string, ComponentRef<typeof View> | null>())
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  return {
    scroller,
    /** For the `ref` of an entry. */
    keepEntry: (key: string) => (view: ComponentRef<typeof View> | null) => {
      entries.set(key, view)
      return () => void entries.delete(key)
    },
    scrollToEntry(key: string, delay: number): void {
      clearTimeout(timer.current)
      timer.current = setTimeout(() => {
        const entry = entries.get(key)
        if (entry) scroller.current?.scrollTo({ x: entry.offsetLeft - edge })
      }, delay)
    },
  }
}
