const handlers: (() => boolean)[] = []

function onKey(event: KeyboardEvent): void {
  if (event.key !== 'Escape') return
  for (const handler of [...handlers].reverse()) if (handler()) return
  history.back()
}

/** Escape stands for the phone's back button. */
export function onBackButton(handler: () => boolean): () => void {
  if (handlers.length === 0) addEventListener('keydown', onKey)
  handlers.push(handler)
  return () => {
    const index = handlers.indexOf(handler)
    if (index >= 0) handlers.splice(index, 1)
    if (handlers.length === 0) removeEventListener('keydown', onKey)
  }
}
