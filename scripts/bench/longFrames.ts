import type { Page } from 'playwright-core'

const SLOWDOWN = 4
const POINTS_PER_SECOND = 4000
const LONG_FRAME_MS = 50

/** Scrolls the page's long list to its end at an even speed, and gives the share of frames that took too long on a slow processor. */
export async function measureLongFrames(page: Page): Promise<number> {
  const device = await page.context().newCDPSession(page)
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const length = await page.evaluate(() => {
    const frames: number[] = []
    let last = performance.now()
    const tick = (time: number) => {
      frames.push(time - last)
      last = time
      requestAnimationFrame(tick)
    }
    requestAnimationFrame(tick)
    const scroller = [...document.querySelectorAll('div')].find(({ scrollHeight, clientHeight }) => scrollHeight > clientHeight + 10_000)!
    Object.assign(globalThis, { frames, scroller })
    return scroller.scrollHeight - scroller.clientHeight
  })
  // Of the gesture's sources, "touch" does not scroll this browser.
  await device.send('Input.synthesizeScrollGesture', {
    x: 195,
    y: 600,
    yDistance: -length,
    speed: POINTS_PER_SECOND,
    gestureSourceType: 'mouse',
  })
  const { frames, offset } = await page.evaluate(() => {
    const { frames, scroller } = globalThis as unknown as { frames: number[]; scroller: Element }
    return { frames, offset: scroller.scrollTop }
  })
  if (offset < length * 0.9) throw new Error(`The list was scrolled by ${offset} points of ${length}`)
  return frames.filter((time) => time > LONG_FRAME_MS).length / frames.length
}
