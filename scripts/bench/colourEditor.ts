import type { World } from '../../e2e/world.ts'

const SLOWDOWN = 4
const SIGNS_IN_EACH = 50
const IN_A_PARAGRAPH = 5
const KEY_PRESSES = 40

/**
 * Milliseconds from a key press until its sign has been drawn, on a slow phone: the middle one of many.
 * 200 stretches of colour make the longest text that the editor takes.
 */
export async function measureColourEditor(world: World, stretches = 200): Promise<number> {
  const { page, screen } = await world.visit('/CreatePostViewController?forumId=userPublic')
  const composer = screen('CreatePostViewController')
  const field = composer.getByLabel('内容', { exact: true })
  const swatches = composer.getByRole('button', { name: /^颜色/ })
  await field.click()
  for (let stretch = 0; stretch < stretches; stretch++) {
    await swatches.nth(stretch % 8).evaluate((swatch: HTMLElement) => swatch.click())
    const count = stretch === stretches - 1 ? SIGNS_IN_EACH - KEY_PRESSES : SIGNS_IN_EACH
    const end = (stretch + 1) % IN_A_PARAGRAPH === 0 ? '\n' : '兔'
    await page.keyboard.insertText('兔'.repeat(count - 1) + end)
  }
  const spans = await composer.locator('span').filter({ hasText: /^兔+$/ }).count()
  if (spans < stretches) throw new Error(`The editor shows ${spans} coloured stretches`)
  await field.evaluate((input: HTMLTextAreaElement) => {
    const middle = Math.floor(input.value.length / 2)
    input.setSelectionRange(middle, middle)
  })

  const device = await page.context().newCDPSession(page)
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  await page.evaluate(() => {
    const delays: number[] = []
    const measure = ({ timeStamp }: KeyboardEvent) =>
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () => delays.push(performance.now() - timeStamp)
        port2.postMessage(null)
      })
    // The input keeps its keys from what is above it.
    addEventListener('keydown', measure, { capture: true })
    Object.assign(globalThis, { delays })
  })
  for (let press = 0; press < KEY_PRESSES; press++) {
    await page.keyboard.press('a')
    await page.waitForTimeout(120)
  }
  const delays = await page.evaluate(() => (globalThis as unknown as { delays: number[] }).delays)
  const length = (await field.inputValue()).length
  if (length !== stretches * SIGNS_IN_EACH || delays.length !== KEY_PRESSES)
    throw new Error(`${delays.length} key presses, ${length} signs`)
  await page.context().close()
  return delays.sort((a, b) => a - b)[KEY_PRESSES / 2]!
}
