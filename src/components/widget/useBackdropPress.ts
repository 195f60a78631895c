import { useLayoutEffect, useRef } from 'react'
import { DOUBLE_TAP_MS } from '@/base/limitTaps'

/** Closes what is open at a press beside it. The second half of the double tap that opened it falls there, too, and counts for nothing. */
export function useBackdropPress(isOpen: boolean, close?: () => void): () => void {
  const openedAt = useRef(-Infinity)
  useLayoutEffect(() => {
    if (isOpen) openedAt.current = performance.now()
  }, [isOpen])
  return () => {
    if (performance.now() - openedAt.current > DOUBLE_TAP_MS) close?.()
  }
}
