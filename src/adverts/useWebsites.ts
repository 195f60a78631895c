import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import type { SiteRecord } from '@/base/records'
import { rirIviStore } from './RirIviStore'

type Websites = {
  websites: readonly SiteRecord[]
  status: 'loading' | 'failed' | 'ready'
  load: () => void
}

/**
 * The site's partners. Loaded once, they are there at once on every screen; as long as there are none, each return asks
 * again. Read it in an observer.
 */
export function useWebsites(): Websites {
  const { websiteList } = rirIviStore
  const [status, setStatus] = useState<Websites['status']>('loading')
  const load = useCallback(() => {
    if (rirIviStore.websiteList.length > 0) return
    setStatus('loading')
    void rirIviStore.requestWebsiteList().then((sites) => setStatus(sites ? 'ready' : 'failed'))
  }, [])
  useFocusEffect(load)
  return { websites: websiteList, status: websiteList.length > 0 ? 'ready' : status, load }
}
