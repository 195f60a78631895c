import type { Page } from 'playwright-core'
import { type Visit, type World, withoutAnnouncements } from '../../e2e/world.ts'
import type { ForumTopic } from '../../src/expertforum/topics.ts'
import { measureFlings, type Flings } from './flings.ts'
import { slowLine, slowProcessor } from './slowPhone.ts'

const TOPICS = 500
const RUNS = 3
/** The code of the other tabs and screens is there by then. */
const REST_MS = 7000

const forumTab = (visit: Visit) => visit.screen('MainTab').getByRole('tab', { name: '高手论坛' })
const middle = (values: number[]): number => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!

/** As many topics as nobody reads: those that there are, under other ids. */
async function manyTopics({ services }: World): Promise<ForumTopic[]> {
  const answer = await fetch(`${services.urls.kv}/dorvprd/m1/post/allTopic/all`)
  const { data } = (await answer.json()) as { data: ForumTopic[] }
  return Array.from({ length: TOPICS }, (_, index) => ({ ...data[index % data.length], id: `topic-${index}` }))
}

/** The main tabs, before the expert forum has been opened. */
async function openHome(world: World, topics?: ForumTopic[]): Promise<Visit> {
  const visit = await world.visit('/', ({ fault }) => {
    fault({ kind: 'error', path: 'ann/global' })
    if (topics) fault({ kind: 'answer', path: 'allTopic', body: { data: topics } })
  })
  await forumTab(visit).waitFor()
  await visit.page.waitForTimeout(REST_MS)
  return visit
}

/** Five hundred topics under the running news, flung on a slow phone. */
export async function measureForumFlings(world: World): Promise<Flings> {
  const visit = await openHome(world, await manyTopics(world))
  await forumTab(visit).click()
  await visit
    .screen('ExpertForum')
    .getByLabel(/^喜欢 /)
    .first()
    .waitFor()
  await visit.page.waitForTimeout(REST_MS)
  const flings = await measureFlings(visit.page, await slowProcessor(visit.page), '[tabindex]')
  await visit.page.context().close()
  return flings
}

/** A thousand people by their fans, flung on a slow phone. */
export async function measureRankingFlings(world: World): Promise<Flings> {
  const { page, screen } = await world.visit('/ExpertForumRankDetail?type=粉丝榜', withoutAnnouncements)
  await screen('ExpertForumRankDetail').getByRole('link').first().waitFor()
  await page.waitForTimeout(REST_MS)
  const flings = await measureFlings(page, await slowProcessor(page), '[role=link], [role=button]')
  await page.context().close()
  return flings
}

/** The same with a list of texts that stands there from the start: what any list costs the browser. */
export async function measurePlainFlings(plainWorld: World): Promise<Flings> {
  const { page } = await plainWorld.visit()
  await page.waitForTimeout(REST_MS)
  const flings = await measureFlings(page, await slowProcessor(page))
  await page.context().close()
  return flings
}

/** Milliseconds from the arrival of the topics to the first drawing with one of them, on a slow phone; the middle one of several. */
export async function measureFirstTopics(world: World): Promise<number> {
  const times: number[] = []
  for (let run = 0; run < RUNS; run++) {
    const visit = await openHome(world)
    // Without a line the topics come while the page around them is still to be drawn.
    await slowLine(await slowProcessor(visit.page))
    await watchArrival(visit.page, '[data-testid=ExpertForum] [aria-label^="喜欢 "]', 'allTopic')
    await forumTab(visit).click()
    times.push(await read(visit.page, 'drawnAfter'))
    await visit.page.context().close()
  }
  return middle(times)
}

/** Makes a page tell how long after the answer of a request something is drawn with it: `read(page, 'drawnAfter')`. */
export const watchArrival = (page: Page, content: string, request: string): Promise<void> =>
  page.evaluate(
    ([content, request]) => {
      const look = () => {
        if (![...document.querySelectorAll(content!)].some((row) => row.checkVisibility())) return void requestAnimationFrame(look)
        // The frame in which it stands there is still to be painted.
        setTimeout(() => {
          const arrivals = performance.getEntriesByType('resource').filter(({ name }) => name.includes(request!))
          Object.assign(globalThis, { drawnAfter: performance.now() - (arrivals as PerformanceResourceTiming[])[0]!.responseEnd })
        })
      }
      requestAnimationFrame(look)
    },
    [content, request],
  )

export async function read(page: Page, name: string): Promise<number> {
  await page.waitForFunction((name) => name in globalThis, name)
  return page.evaluate((name) => (globalThis as unknown as Record<string, number>)[name]!, name)
}

/** Milliseconds from a tap to what a screen is opened for, on a slow phone. */
async function timeTap({ page }: Visit, button: string, content: string): Promise<number> {
  await page.evaluate(
    ([button, content]) => {
      const begin = (event: Event) => {
        if (!(event.target as Element).closest(button!)) return
        removeEventListener('pointerup', begin, true)
        const look = () => {
          if (!document.querySelector(content!)) return void requestAnimationFrame(look)
          setTimeout(() => Object.assign(globalThis, { opened: performance.now() - start }))
        }
        const start = performance.now()
        look()
      }
      addEventListener('pointerup', begin, true)
    },
    [button, content],
  )
  await page.locator(button).tap()
  return read(page, 'opened')
}

/** A thousand people by their fans, and the plain login screen beside them. */
export async function measureRanking(world: World): Promise<{ ranking: number; login: number }> {
  const measure = async (button: string, content: string) => {
    const times: number[] = []
    for (let run = 0; run < RUNS; run++) {
      const visit = await openHome(world)
      await forumTab(visit).click()
      await visit.screen('ExpertForum').getByRole('link', { name: '粉丝排行榜' }).waitFor()
      await visit.page.waitForTimeout(REST_MS)
      await slowProcessor(visit.page)
      times.push(await timeTap(visit, button, content))
      await visit.page.context().close()
    }
    return middle(times)
  }
  return {
    ranking: await measure('[aria-label=粉丝排行榜]', '[data-testid=ExpertForumRankDetail] [aria-label=关注]'),
    login: await measure('[data-testid=ExpertForum] [aria-label=发布]', '[data-testid=PasswordLogin] input'),
  }
}
