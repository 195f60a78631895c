import { type ComponentRef, type RefObject, useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'

type Box = ComponentRef<typeof View>
/** In points, from the edges of the window. */
type Area = { left: number; right: number; top: number; bottom: number }

/** The rows count as stopped this long after their last movement. */
const STOPPED_AFTER_MS = 120

const views = new Set<RefObject<Box | null>>()
const listeners = new Set<() => void>()
let timer: ReturnType<typeof setTimeout> | undefined

/**
 * Returns a ref for a small button or a menu in a list. The floating button of the screen (`FloatingPlace`) moves up or down instead
 * of covering that view. Whole cards don't need it, since they can be pressed beside the floating button.
 */
export function useUncoveredRef(): RefObject<Box | null> {
  const view = useRef<Box>(null)
  useLayoutEffect(() => {
    views.add(view)
    noteMovedViews()
    return () => void views.delete(view)
  }, [])
  return view
}

/** Call this when the rows of a list may have moved: it is scrolled, or something above the rows has a new height. */
export function noteMovedViews(): void {
  clearTimeout(timer)
  timer = setTimeout(() => listeners.forEach((listener) => listener()), STOPPED_AFTER_MS)
}

/** Calls `listener` each time the rows have stopped moving. Returns the function that unsubscribes. */
export function onViewsStopped(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Returns null if the view is hidden: its size is then 0. */
export function areaOf(view: Box | null): Area | null {
  const area = view?.getBoundingClientRect?.()
  return area && area.height > 0 ? area : null
}

/** Returns the visible views that are above, below or behind the button. */
export const findViewsInColumn = (button: Area): Area[] =>
  [...views].flatMap(({ current }) => areaOf(current) ?? []).filter(({ left, right }) => left < button.right && right > button.left)
