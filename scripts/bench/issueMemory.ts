import type { Visit, World } from '../../e2e/world.ts'

const WARM_UP = 20
const ISSUES = 50
/** Cards take no second tap before. */
const TAP_PAUSE_MS = 1000

const card = (src = '') => `[data-testid=MainTab] img[src*="/newspaper/${src}"]`

/** Memory that the page needs once it has come to rest: objects, their buffers and the document. */
async function readMemory({ page }: Visit): Promise<number> {
  const device = await page.context().newCDPSession(page)
  const readings: number[] = []
  for (let i = 0; i < 4; i++) {
    await page.waitForTimeout(1000)
    await device.send('HeapProfiler.collectGarbage')
    const usage = (await device.send('Runtime.getHeapUsage')) as Record<string, number>
    readings.push((usage.usedSize ?? 0) + (usage.embedderHeapUsedSize ?? 0) + (usage.backingStorageSize ?? 0))
  }
  await device.detach()
  return Math.min(...readings)
}

/** Opens newspaper after newspaper of the home page, each until its comments are there, and closes it again. */
async function leafThrough({ page, screen }: Visit, count: number, opened: string[]): Promise<void> {
  for (let i = 0; i < count; i++) {
    const pictures = await page
      .locator(card())
      .evaluateAll((all) => all.map((picture) => (picture as HTMLImageElement).src.split('/').at(-1) ?? ''))
    const next = pictures.find((picture) => !opened.includes(picture)) ?? pictures[0]
    opened.push(next ?? '')
    await page.locator(card(next)).first().tap()
    const issue = screen('NewspaperDetail')
    await issue
      .getByRole('button', { name: /^(回复|去评论)$/ })
      .first()
      .waitFor({ state: 'attached' })
    await issue.getByRole('button', { name: '返回' }).tap()
    await issue.waitFor({ state: 'detached' })
    await page.waitForTimeout(TAP_PAUSE_MS)
  }
}

/** How much more memory the app needs after fifty issues have been opened and closed: 0.1 is a tenth more. */
export async function measureIssueMemory(world: World): Promise<number> {
  const visit = await world.visit()
  await visit.page.locator(card()).first().waitFor()
  await visit.page.getByText('今日不再提示').click()
  const opened: string[] = []
  await leafThrough(visit, WARM_UP, opened)
  const before = await readMemory(visit)
  await leafThrough(visit, ISSUES, opened)
  const growth = (await readMemory(visit)) / before - 1
  await visit.page.context().close()
  return growth
}
