import type { Page } from 'playwright-core'

declare const messages: string[]

/** Makes a page write down the messages over its screens. On a busy machine they come and go before anybody looks. */
export const keepMessages = (page: Page): Promise<unknown> =>
  page.addInitScript(() => {
    const messages: string[] = []
    Object.assign(globalThis, { messages })
    new MutationObserver((changes) => {
      // A message that follows another one may only change the text of its box.
      const rewritten = changes.filter(({ type }) => type === 'characterData').map(({ target }) => target.parentElement)
      const added = changes.flatMap(({ addedNodes }) => [...addedNodes])
      const changed = [...added, ...rewritten].filter((node) => node instanceof Element)
      const boxes = changed.map((node) => node.closest('[aria-live]') ?? node.querySelector('[aria-live]'))
      messages.push(...boxes.map((box) => box?.textContent ?? '').filter(Boolean))
    }).observe(document, { childList: true, characterData: true, subtree: true })
  })

/** Waits for a message over the screens. Each counts once. */
export const reads = async ({ page }: { page: Page }, message: string): Promise<void> =>
  void (await page.waitForFunction((text) => messages.splice(0, messages.indexOf(text) + 1).length > 0, message))
