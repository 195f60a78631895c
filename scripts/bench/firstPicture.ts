import type { CDPSession, Page } from 'playwright-core'
import type { World } from '../../e2e/world.ts'
import { newspaperPicture } from './homeFeed.ts'
import { countBytes, keepCompiledCode, slowLine, slowProcessor } from './slowPhone.ts'

/** What the device holds when the app starts: nothing (a browser's first visit), the code (an installed app's first start), or all. */
export type Stock = 'nothing' | 'code' | 'everything'

export type FirstPicture = {
  milliseconds: number
  pictureBytes: number
  /** Of all code up to then, compressed. */
  codeBytes: number
}

const pictures = /\/newspaper\/|\/avatar\/|\/ads\/|msecret/
/** Adverts and cards out of sight come last. */
const REST_MS = 6000

/** Notes when a picture can first be seen. Runs in each new page. */
function watchForPicture(selector: string): void {
  const isSeen = (image: HTMLImageElement) => image.complete && image.naturalWidth > 0 && image.checkVisibility({ opacityProperty: true })
  const look = () => {
    const isThere = [...document.querySelectorAll<HTMLImageElement>(selector)].some(isSeen)
    if (isThere) Object.assign(globalThis, { firstPicture: performance.now() })
    else requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
}

async function readTime(page: Page): Promise<number> {
  await page.waitForFunction(() => 'firstPicture' in globalThis)
  return page.evaluate(() => (globalThis as unknown as { firstPicture: number }).firstPicture)
}

/** How long a phone takes to show the first newspaper, on a phone's line, and how much it loads for pictures. */
export async function measureFirstPicture(world: World, stock: Stock, selector = newspaperPicture, address = '/'): Promise<FirstPicture> {
  let device!: CDPSession
  const { page, restart } = await world.visit(address, async ({ page, fault }) => {
    fault({ kind: 'error', path: 'ann/global' })
    await page.addInitScript(watchForPicture, selector)
    device = await slowProcessor(page)
    await device.send('Network.enable')
    if (stock === 'nothing') await slowLine(device)
    if (stock === 'code') await device.send('Network.setBlockedURLs', { urls: ['*/newspaper/*', '*/avatar/*', '*/ads/*', '*msecret*'] })
  })
  const readBytes = countBytes(device, pictures)
  // A picture that is kept from coming may be gone before anybody looks for it.
  const rest = stock === 'code' ? '[data-testid=MainTab] [role=tab], [data-testid=content]' : selector
  if (stock !== 'nothing') {
    await page.locator(rest).first().waitFor({ state: 'attached' })
    await page.waitForTimeout(REST_MS)
    await keepCompiledCode(page, restart)
    await device.send('Network.setBlockedURLs', { urls: [] })
    if (stock === 'code') await page.evaluate(() => localStorage.clear())
    await slowLine(device)
    await restart()
  }
  const before = stock === 'nothing' ? 0 : readBytes()
  const milliseconds = await readTime(page)
  const codeBytes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => new URL(name).pathname.endsWith('.js'))
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
  )
  await page.waitForTimeout(REST_MS)
  const pictureBytes = readBytes() - before
  await page.context().close()
  return { milliseconds, pictureBytes, codeBytes }
}
