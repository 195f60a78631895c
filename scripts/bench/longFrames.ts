import type { Page } from 'playwright-core'

const SLOWDOWN = 4
const POINTS_PER_SECOND = 6000
const LONG_FRAME_MS = 50

/** Scrolls down as a finger would, on a slow processor, and gives the share of frames over 50 ms. */
export async function measureLongFrames(page: Page, distance: number): Promise<number> {
  const device = await page.context().newCDPSession(page)
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  await page.evaluate(() => {
    const frames: number[] = []
    let last = performance.now()
    const tick = (time: number) => {
      frames.push(time - last)
      last = time
      requestAnimationFrame(tick)
    }
    requestAnimationFrame(tick)
    Object.assign(globalThis, { frames })
  })
  await device.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance: -distance, speed: POINTS_PER_SECOND, gestureSourceType: 'touch' })
  const frames = await page.evaluate(() => (globalThis as unknown as { frames: number[] }).frames)
  return frames.filter((time) => time > LONG_FRAME_MS).length / frames.length
}
