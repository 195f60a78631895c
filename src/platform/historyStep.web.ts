const LONGEST_MS = 1000

/** The browser walks back through its own history first, and loses its way when another step cuts in. */
export function afterStepBack(act: () => void): void {
  const goOn = () => {
    removeEventListener('popstate', goOn)
    clearTimeout(timer)
    setTimeout(act)
  }
  const timer = setTimeout(goOn, LONGEST_MS)
  addEventListener('popstate', goOn)
}
