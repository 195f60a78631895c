import { useEffectEvent, useLayoutEffect, useState } from 'react'

/** Tells a page its message, once it has loaded. Gives what to call then. */
export function useMessages(message: string, post: (text: string) => void): () => void {
  const [isLoaded, setLoaded] = useState(false)
  const send = useEffectEvent(post)
  useLayoutEffect(() => {
    if (isLoaded) send(message)
  }, [isLoaded, message])
  return () => setLoaded(true)
}
