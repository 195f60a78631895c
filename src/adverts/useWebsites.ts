import { useEffect, useState } from 'react'
import type { SiteRecord } from '@/base/records'
import { rirIviStore } from './RirIviStore'

/** The site's partners. Loaded once, they are there at once on every screen. Read it in an observer. */
export function useWebsites(): { websites: readonly SiteRecord[]; isLoading: boolean } {
  const { websiteList } = rirIviStore
  const [isAsking, setAsking] = useState(true)
  useEffect(() => {
    if (rirIviStore.websiteList.length === 0) void rirIviStore.requestWebsiteList(() => setAsking(false))
  }, [])
  return { websites: websiteList, isLoading: isAsking && websiteList.length === 0 }
}
