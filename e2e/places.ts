import assert from 'node:assert/strict'
import type { Locator } from 'playwright-core'
import { atRest } from './atRest.ts'
import type { Visit } from './world.ts'

type Place = { name: string; x: number; y: number }
export type Places = [Place, ...Place[]]

/** Above it, a title bar may cover things. */
const TOP = 90
/** Browsers lay out in parts of a pixel, and not always in the same ones. */
const NO_MOVE = 2

const look = (things: Locator, slack: number): Promise<Places | undefined> =>
  things.evaluateAll(
    async (all, { top, slack }) => {
      // What has come by now is drawn then.
      await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)))
      // A card grows when its picture comes, also one above that was passed a moment ago.
      const isOnItsWay = (image: HTMLImageElement) => {
        const { width, left, right, top, bottom } = image.getBoundingClientRect()
        const isNear = left >= 0 && right <= innerWidth && bottom > -innerHeight && top < innerHeight
        return !image.complete && width > 0 && isNear
      }
      if ([...document.images].some(isOnItsWay)) return undefined
      const places = all
        .map((thing) => ({ thing, ...thing.getBoundingClientRect().toJSON() }))
        .filter(({ width, x, y }) => width > 0 && x >= 0 && x < innerWidth && y > top - slack && y < innerHeight + slack)
        .map(({ thing, x, y }) => ({ name: thing.getAttribute('aria-label') || thing.getAttribute('src') || thing.textContent, x, y }))
        .sort((one, other) => one.y - other.y)
      return places.length > 0 ? (places as Places) : undefined
    },
    { top: TOP, slack },
  )

/** What of these is in view, from top to bottom, once it has its pictures and nothing moves. */
export const findPlaces = (things: Locator, slack = 0): Promise<Places> => atRest(() => look(things, slack))

/** Fails unless whatever of these was in view stands where it did once somebody has left their page and returned. */
export async function keepPlaces(
  things: Locator,
  leave: (places: Places) => Promise<unknown>,
  goBack: () => Promise<unknown> = () => things.page().goBack(),
): Promise<void> {
  const before = await findPlaces(things)
  await leave(before)
  // A page is put away a moment after another has covered it.
  await things.filter({ visible: true }).first().waitFor({ state: 'hidden' })
  await goBack()
  const after = await findPlaces(things, NO_MOVE)
  const isThere = ({ name, x, y }: Place) =>
    after.some((place) => place.name === name && Math.abs(place.x - x) < NO_MOVE && Math.abs(place.y - y) < NO_MOVE)
  assert.ok(before.every(isThere), `It stood at ${JSON.stringify(before)}, and now at ${JSON.stringify(after)}`)
}

/** Turns the wheel over the middle of the page, and waits until something has moved. On a busy machine that takes a while. */
export async function scrollBy({ page }: Visit, distance: number): Promise<void> {
  const offsets = '[...document.querySelectorAll("*")].reduce((sum, { scrollTop }) => sum + scrollTop, 0)'
  const before = await page.evaluate(offsets)
  await page.mouse.move(195, 500)
  await page.mouse.wheel(0, distance)
  await page.waitForFunction(`${offsets} !== ${before}`)
}
