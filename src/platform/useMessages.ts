import { useEffect, useEffectEvent, useState } from 'react'
import type { SealedPageProps } from './types'

/** Tells a page its script and its message, once it has loaded. Gives what to call then. */
export function useMessages({ script, message }: SealedPageProps, post: (text: string) => void): () => void {
  const [isLoaded, setLoaded] = useState(false)
  const send = useEffectEvent(post)
  const isReady = isLoaded && script !== ''
  useEffect(() => {
    if (isReady) send(script)
  }, [isReady, script])
  useEffect(() => {
    if (isReady) send(message)
  }, [isReady, message])
  return () => setLoaded(true)
}
