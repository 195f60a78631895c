import type { World } from '../../e2e/world.ts'
import type { GalleryItem } from '../../src/app/base/records.ts'
import { measureLongFrames } from './longFrames.ts'

const CARDS = 1000
const SETTLE_MS = 3000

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
  const length = await page.evaluate(async () => {
    const scroller = [...document.querySelectorAll('div')].find((box) => getComputedStyle(box).overflowY === 'auto' && box.scrollHeight > 1000)!
    while (!document.body.innerText.includes('沒有更多了')) {
      scroller.scrollTop = scroller.scrollHeight
      await new Promise((resolve) => setTimeout(resolve, 50))
    }
    scroller.scrollTop = 0
    return scroller.scrollHeight
  })
  await page.waitForTimeout(SETTLE_MS)
  const share = await measureLongFrames(page, length)
  await page.context().close()
  return share
}
