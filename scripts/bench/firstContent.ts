import type { World } from '../../e2e/world.ts'

const RUNS = 5
const SLOWDOWN = 4

export type FirstContent = { milliseconds: number; scriptBytes: number }

/** How long a page takes to show the wanted element on a slow processor, and how much code it loaded by then. */
async function measureOnce(world: World, selector: string): Promise<FirstContent> {
  const visit = await world.visit('/', async ({ page }) => {
    const session = await page.context().newCDPSession(page)
    await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
    await page.addInitScript((wanted) => {
      const look = () => {
        if (!document.querySelector(wanted)) return void requestAnimationFrame(look)
        const scripts = performance.getEntriesByType('resource').filter(({ name }) => new URL(name).pathname.endsWith('.js'))
        const scriptBytes = scripts.reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).encodedBodySize, 0)
        Object.assign(globalThis, { firstContent: { milliseconds: performance.now(), scriptBytes } })
      }
      requestAnimationFrame(look)
    }, selector)
  })
  await visit.page.waitForFunction(() => 'firstContent' in globalThis)
  const result = await visit.page.evaluate(() => (globalThis as unknown as { firstContent: FirstContent }).firstContent)
  await visit.page.context().close()
  return result
}

/** The middle one of several runs. */
export async function measureFirstContent(world: World, selector: string): Promise<FirstContent> {
  const results: FirstContent[] = []
  for (let run = 0; run < RUNS; run++) results.push(await measureOnce(world, selector))
  return results.sort((a, b) => a.milliseconds - b.milliseconds)[Math.floor(RUNS / 2)]!
}
