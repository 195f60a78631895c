type CardPace = {
  /** The last card has been drawn: on to the next one. */
  next(): void
  /** There may be cards to draw, where none was left. */
  wake(): void
  stop(): void
}

/**
 * Draws cards one after the other, each in a frame of its own, so that the list goes on moving. `drawNext` tells whether it
 * drew one; after "later" it is asked again in the next frame.
 */
export function createCardPace(drawNext: () => boolean | 'later'): CardPace {
  let frame = 0
  let isDrawing = false
  const wake = () => {
    if (isDrawing) return
    frame ||= requestAnimationFrame(() => {
      frame = 0
      const drawn = drawNext()
      isDrawing = drawn === true
      if (drawn === 'later') wake()
    })
  }
  return {
    wake,
    next() {
      isDrawing = false
      wake()
    },
    stop() {
      cancelAnimationFrame(frame)
      frame = 0
    },
  }
}
