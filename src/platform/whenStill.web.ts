const STILL_MS = 150
const everywhere = { capture: true, passive: true }

/** Resolves once nothing on the page has scrolled for a moment: until then, work that nobody waits for would show. */
export const whenStill = (): Promise<void> =>
  new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout>
    const end = () => {
      removeEventListener('scroll', wait, everywhere)
      resolve()
    }
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(end, STILL_MS)
    }
    addEventListener('scroll', wait, everywhere)
    wait()
  })
