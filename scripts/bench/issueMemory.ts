import type { Visit, World } from '../../e2e/world.ts'

const WARM_UP = 10
const ISSUES = 50
/** Cards take no second tap before. */
const TAP_PAUSE_MS = 1000

const card = (src = '') => `[data-testid=MainTab] img[src*="/newspaper/${src}"]`

type HeapSnapshot = { snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }; nodes: number[] }

/** Bytes of all that the page holds on to, the document included. Compiled code comes and goes as the engine likes, so it does not count. */
export async function readMemory({ page }: Pick<Visit, 'page'>): Promise<number> {
  const device = await page.context().newCDPSession(page)
  const chunks: string[] = []
  device.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => chunks.push(chunk))
  await device.send('HeapProfiler.collectGarbage')
  await device.send('HeapProfiler.takeHeapSnapshot')
  await device.detach()

  const { snapshot, nodes } = JSON.parse(chunks.join('')) as HeapSnapshot
  const { node_fields: fields, node_types: types } = snapshot.meta
  const [type, size, code] = [fields.indexOf('type'), fields.indexOf('self_size'), types[0].indexOf('code')]
  let bytes = 0
  for (let node = 0; node < nodes.length; node += fields.length) {
    if (nodes[node + type] !== code) bytes += nodes[node + size] ?? 0
  }
  return bytes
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
