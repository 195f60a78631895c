import type { Flight } from './flight'

/** Three frames: whoever watches sees it. */
const LATE_MS = 45

export type CardPace = {
  /** To be called after every drawing, and when there may be new cards to draw. */
  continue(): void
  stop(): void
}

/**
 * Draws cards one after the other, each with a free frame before it for the scrolling and the pictures. A device
 * that is late with one while the list flies by gets no further ones until it slows down.
 */
export function createCardPace(drawNext: () => boolean, flight?: Flight): CardPace {
  let frame = 0
  let lastFrame = 0
  let isDrawing = false
  let isFreeFrame = false
  let dropWait: (() => void) | undefined

  const tick = (time: number) => {
    frame = 0
    const isLate = time - lastFrame > LATE_MS
    lastFrame = time
    if (isLate && isDrawing && flight && !flight.isCalm()) {
      dropWait = flight.whenCalm(() => {
        dropWait = undefined
        start()
      })
      return
    }
    isFreeFrame = !isFreeFrame
    if (!isFreeFrame) isDrawing = drawNext()
    if (isDrawing || isFreeFrame) frame = requestAnimationFrame(tick)
  }
  const start = () => {
    if (!dropWait) frame ||= requestAnimationFrame(tick)
  }

  return {
    continue: start,
    stop() {
      cancelAnimationFrame(frame)
      dropWait?.()
    },
  }
}
