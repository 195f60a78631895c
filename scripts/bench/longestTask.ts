import { type World, withoutAnnouncements } from '../../e2e/world.ts'
import { newspaperPicture } from './homeFeed.ts'
import { keepCompiledCode, slowProcessor } from './slowPhone.ts'

/** What is left of the start comes in small pieces. */
const REST_MS = 3000

/** Milliseconds of the longest piece of work in a start on a slow phone, whose code and data are there. */
export async function measureLongestTask(world: World): Promise<number> {
  const { page, restart } = await world.visit('/', async (visit) => {
    withoutAnnouncements(visit)
    await visit.page.addInitScript(() => {
      const tasks: number[] = []
      Object.assign(globalThis, { tasks })
      new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({ type: 'longtask' })
    })
  })
  await page.locator(newspaperPicture).first().waitFor()
  await page.waitForTimeout(REST_MS)
  await keepCompiledCode(page, restart)
  await slowProcessor(page)
  await restart()
  await page.locator(newspaperPicture).first().waitFor()
  await page.waitForTimeout(REST_MS)
  const longest = await page.evaluate(() => Math.max(...(globalThis as unknown as { tasks: number[] }).tasks))
  await page.context().close()
  return longest
}
