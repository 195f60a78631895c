type CardPace = {
  /** The last card has been drawn: on to the next one. */
  next(): void
  /** There may be cards to draw, where none was left. */
  wake(): void
  stop(): void
}

/**
 * Draws cards one after the other, each in a frame of its own, so that the list goes on moving. `drawNext` tells whether it
 * drew one; after "later" it is asked again in the next frame. `isFull` tells it that this frame has the last card to show.
 */
export function createCardPace(drawNext: (isFull: boolean) => boolean | 'later'): CardPace {
  let frame = 0
  let isDrawing = false
  let isFull = false
  const wake = () => {
    if (isDrawing) return
    frame ||= requestAnimationFrame(() => {
      frame = 0
      const drawn = drawNext(isFull)
      isFull = false
      isDrawing = drawn === true
      if (drawn === 'later') wake()
    })
  }
  return {
    wake,
    next() {
      isDrawing = false
      isFull = true
      wake()
    },
    stop() {
      cancelAnimationFrame(frame)
      frame = 0
    },
  }
}
