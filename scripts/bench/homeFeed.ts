import type { World } from '../../e2e/world.ts'
import type { GalleryItem } from '../../src/app/base/records.ts'
import { measureLongFrames } from './longFrames.ts'

const CARDS = 1000
const SETTLE_MS = 3000
const RUNS = 5

/** Repeats the recommended newspapers under other ids until there are enough. */
function multiply(list: GalleryItem[]): GalleryItem[] {
  return Array.from({ length: CARDS }, (_, index) => ({ ...list[index % list.length], targetId: `card-${index}` }))
}

/** Share of frames over 50 ms while a thousand newspapers of the home page fly by on a slow phone. */
export async function measureHomeFeed(world: World): Promise<number> {
  const { page, screen } = await world.visit('/', async ({ page, fault }) => {
    fault({ kind: 'error', path: 'ann/global' })
    fault({ kind: 'refuse', path: 'gameTypeNewspaperIssue/list' })
    await page.route('**/issue/a6/recommend', async (route) => {
      const response = await route.fetch()
      const { data } = await response.json()
      await route.fulfill({ response, json: { data: { issueList: multiply(data.issueList) } } })
    })
  })
  await screen('MainTab').locator('img[src*="/newspaper/"]').first().waitFor()

  // The feed grows at its end, so it is followed there first.
  await page.evaluate(async () => {
    const scroller = [...document.querySelectorAll('div')].find(
      (box) => getComputedStyle(box).overflowY === 'auto' && box.scrollHeight > 1000,
    )!
    while (!document.body.innerText.includes('沒有更多了')) {
      scroller.scrollTop = scroller.scrollHeight
      await new Promise((resolve) => setTimeout(resolve, 50))
    }
    scroller.scrollTop = 0
  })
  await page.waitForTimeout(SETTLE_MS)
  const share = await measureLongFrames(page)
  await page.context().close()
  return share
}

/** Milliseconds from the arrival of the newspapers to the first drawing with their cards; the middle one of several runs. */
export async function measureFirstCards(world: World): Promise<number> {
  const times: number[] = []
  for (let run = 0; run < RUNS; run++) {
    const { page } = await world.visit('/', async ({ page }) => {
      await page.addInitScript(() => {
        const look = () => {
          if (!document.querySelector('img[src*="/newspaper/"]')) return void requestAnimationFrame(look)
          const arrivals = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('/a6/recommend'))
          Object.assign(globalThis, { firstCards: performance.now() - (arrivals as PerformanceResourceTiming[])[0]!.responseEnd })
        }
        requestAnimationFrame(look)
      })
    })
    await page.waitForFunction(() => 'firstCards' in globalThis)
    times.push(await page.evaluate(() => (globalThis as unknown as { firstCards: number }).firstCards))
    await page.context().close()
  }
  return times.sort((a, b) => a - b)[Math.floor(RUNS / 2)]!
}
