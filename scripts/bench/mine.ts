import type { Page } from 'playwright-core'
import { openAsUser } from '../../e2e/logIn.ts'
import { type World, withoutAnnouncements } from '../../e2e/world.ts'
import { measureFlings, type Flings } from './flings.ts'
import { drawPictures, readRecommended } from './homeFeed.ts'
import { slowProcessor } from './slowPhone.ts'

const THINGS = 500
const RUNS = 5
/** The code of the other tabs is there by then. */
const REST_MS = 7000
const SETTLE_MS = 2000

const middle = (values: number[]): number => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!

/** Presses a tab, and gives the milliseconds until something shows that is drawn for it. */
export const timeTab = (page: Page, tab: string, wanted: string): Promise<number> =>
  page.evaluate(
    async ([tab, wanted]) => {
      const start = performance.now()
      const tabs = [...document.querySelectorAll<HTMLElement>('[role=tab]')]
      tabs.find(({ ariaLabel, innerText }) => new RegExp(tab!).test(ariaLabel ?? innerText))!.click()
      const isThere = () => [...document.querySelectorAll(`[data-testid=MainTab] ${wanted}`)].some((row) => row.checkVisibility())
      while (!isThere()) await new Promise(requestAnimationFrame)
      // The frame in which it stands there is still to be painted.
      await new Promise((resolve) => setTimeout(resolve))
      return performance.now() - start
    },
    [tab, wanted],
  )

const post = '[aria-label^="阅读 "]'
const picture = 'img[src*=newspaper]'

/** Milliseconds until the own page shows its first posts, and until a list does that has shown before; on a slow phone. */
export async function measureOwnPage(world: World): Promise<{ open: number; switch: number }> {
  const [opened, switched]: [number[], number[]] = [[], []]
  for (let run = 0; run < RUNS; run++) {
    const { page } = await openAsUser(world, '/', withoutAnnouncements)
    await page.waitForTimeout(REST_MS)
    await slowProcessor(page)
    opened.push(await timeTab(page, '^我的$', post))
    await page.waitForTimeout(SETTLE_MS)
    await timeTab(page, '^发现 \\d', picture)
    await page.waitForTimeout(SETTLE_MS)
    switched.push(await timeTab(page, '^帖子 \\d', post))
    await page.context().close()
  }
  return { open: middle(opened), switch: middle(switched) }
}

/** So many collected newspapers, flung on a slow phone. */
export async function measureCollection(world: World): Promise<Flings> {
  const papers = (await readRecommended(world)).filter(({ type }) => type !== 'a')
  await drawPictures(world, papers)
  // Those that there are, under other ids.
  const list = Array.from({ length: THINGS }, (_, index) => ({ ...papers[index % papers.length], issueId: `issue-${index}` }))
  const visit = await openAsUser(world, '/', ({ fault }) => {
    fault({ kind: 'error', path: 'ann/global' })
    fault({ kind: 'answer', path: 'myFavoriteIssues', body: { success: true, data: { list, total: 1 } } })
  })
  const { page } = visit
  const main = visit.screen('MainTab')
  await main.getByRole('tab', { name: '我的', exact: true }).click()
  await main.getByRole('tab', { name: '收藏', exact: true }).click()
  await main.getByRole('tab', { name: /^图纸 / }).click()
  await main.locator(picture).filter({ visible: true }).first().waitFor()
  await page.waitForTimeout(REST_MS)
  const flings = await measureFlings(page, await slowProcessor(page), '[role=link]')
  await page.context().close()
  return flings
}
