type CardPace = {
  /** The last card has been drawn: on to the next one. */
  next(): void
  /** There may be cards to draw, where none was left. */
  wake(): void
  stop(): void
}

/** "drawing": the next card is on its way; "later": ask again in the next frame; "done": there is none. */
export type PaceStep = 'drawing' | 'later' | 'done'

/**
 * Draws cards one after the other, each in a frame of its own, so that the list goes on moving. `isFull` tells `drawNext`
 * that this frame has the last card to show.
 */
export function createCardPace(drawNext: (isFull: boolean) => PaceStep): CardPace {
  let frame = 0
  let isDrawing = false
  let isFull = false
  const wake = () => {
    if (isDrawing) return
    frame ||= requestAnimationFrame(() => {
      frame = 0
      const step = drawNext(isFull)
      isFull = false
      isDrawing = step === 'drawing'
      if (step === 'later') wake()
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
