type Latest = { next(): () => boolean }

/**
 * Tells whether an answer still belongs to the newest question:
 * `const isCurrent = requests.next(); await …; if (!isCurrent()) return`
 */
export function latest(): Latest {
  let newest = 0
  return {
    next() {
      const own = ++newest
      return () => own === newest
    },
  }
}
