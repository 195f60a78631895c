import type { World } from '../../e2e/world.ts'
import { measureKeyPresses } from './keyPresses.ts'

const SIGNS_IN_EACH = 50
const IN_A_PARAGRAPH = 5
const KEY_PRESSES = 40

/** A key press in a coloured text. 200 stretches of colour make the longest one that the editor takes. */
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

  const delay = await measureKeyPresses(page, Array<string>(KEY_PRESSES).fill('a'))
  const length = (await field.inputValue()).length
  if (length !== stretches * SIGNS_IN_EACH) throw new Error(`${length} signs`)
  await page.context().close()
  return delay
}
