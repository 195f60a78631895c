/**
 * React draws in slices of a few milliseconds, each a task of its own or, where there is one, an immediate. While a list
 * scrolls, a browser lets a tenth of a second of tasks pass before it draws a frame. Background tasks come after the
 * frame; where frames leave them no time, a timer sees that the drawing goes on.
 */
const SCROLLING_MS = 150
const LONGEST_WAIT_MS = 50

type Run = () => void
declare const scheduler: { postTask(run: Run, options?: { priority: 'background' }): Promise<void> } | undefined

let lastMove = -Infinity
const isScrolling = () => performance.now() - lastMove < SCROLLING_MS
const move = () => void (lastMove = performance.now())

function drawAfterFrame(run: Run): void {
  let isDone = false
  const draw = () => {
    if (isDone) return
    isDone = true
    clearTimeout(timer)
    run()
  }
  const timer = setTimeout(draw, LONGEST_WAIT_MS)
  void scheduler!.postTask(draw, { priority: 'background' })
}

if (typeof scheduler !== 'undefined') {
  const listen = (event: string, listener: () => void) => addEventListener(event, listener, { capture: true, passive: true })
  for (const event of ['touchmove', 'wheel']) listen(event, move)
  // A list that runs on. Others are moved by a script, such as those of a screen that comes back.
  listen('scroll', () => isScrolling() && move())
  // Whoever taps waits for what comes.
  listen('click', () => (lastMove = -Infinity))
  const setImmediate = (run: Run): void => (isScrolling() ? drawAfterFrame(run) : void scheduler.postTask(run))
  Object.assign(globalThis, { setImmediate })
}

export {}
