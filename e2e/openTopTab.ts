import { waitUntilStable } from './waitUntilStable.ts'
import type { Visit } from './world.ts'

/**
 * Opens a tab of the main tabs by its title at the top, and waits until it has slid in. Playwright scrolls to an element that it
 * can't click yet, and during the slide that would scroll the new tab to another position.
 */
export async function openTopTab({ page, screen }: Visit, title: string): Promise<void> {
  await screen('MainTab').getByRole('tab', { name: title }).click()
  await waitUntilStable(() => page.evaluate(() => document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.getBoundingClientRect().x))
}
