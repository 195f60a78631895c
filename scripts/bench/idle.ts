import type { Page } from 'playwright-core'
import { slowProcessor } from './slowPhone.ts'

const SECONDS = 30
/** Whatever a start left to do is done by then, and what it left behind is collected. */
const REST_MS = 30_000

/** Share of the next half minute for which a page keeps a slow processor busy. */
export async function measureBusy(page: Page): Promise<number> {
  const device = await slowProcessor(page)
  await device.send('Performance.enable', { timeDomain: 'threadTicks' })
  const read = async () => (await device.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'TaskDuration')!.value
  const before = await read()
  await page.waitForTimeout(SECONDS * 1000)
  const used = (await read()) - before
  await device.detach()
  return used / SECONDS
}

/** Seconds of the processor's time that a page takes in a minute in which nobody touches it. */
export async function measureIdleMinute(page: Page): Promise<number> {
  await page.waitForTimeout(REST_MS)
  return 60 * (await measureBusy(page))
}
