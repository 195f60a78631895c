import { useEffect, useEffectEvent, useRef } from 'react'

/** Tells a page its message, once it has loaded. Gives what to call then. */
export function useMessages(message: string, post: (text: string) => void): () => void {
  const isLoaded = useRef(false)
  const send = useEffectEvent(post)
  // A layout effect would tell the same again whenever a covered screen comes back.
  useEffect(() => {
    if (isLoaded.current) send(message)
  }, [message])
  return () => {
    isLoaded.current = true
    post(message)
  }
}
