import { useEffect, useState } from 'react'
import { getTimeFormatted } from '@/app/base/dates'
import { save, STORED_KEYS } from '@/app/base/storage'
import { usePagedList } from '@/app/base/usePagedList'
import { envelopeOr } from '@/net/outcomes'

export type Visit = { userId: string; nickname: string; avatar?: string; visitTime: number }

const PAGE_SIZE = 15
const RECEIVED = '2'

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

async function loadVisits(page: number): Promise<Visit[] | null> {
  if (page > 1) await wait(500)
  const reply = await envelopeOr(null, 'userVisitListRequest', { page, size: PAGE_SIZE, direct: RECEIVED })
  const list = reply?.success ? reply.data?.list : undefined
  if (Array.isArray(list)) return list
  // A later page that does not come is the end, until the user refreshes.
  return page > 1 ? [] : null
}

/** Who looked at the own page. Opening the list tells the mine tab that these visits are no news any more. */
export function useVisits() {
  const visits = usePagedList('visits', loadVisits, PAGE_SIZE)
  const [isPulled, setPulled] = useState(false)

  useEffect(() => void save(STORED_KEYS.checkVisitedTime, String(getTimeFormatted())), [])

  const { refresh } = visits
  useEffect(() => {
    if (!isPulled) return
    const timer = setTimeout(() => {
      setPulled(false)
      refresh()
    }, 1000)
    return () => clearTimeout(timer)
  }, [isPulled, refresh])

  return { ...visits, isRefreshing: isPulled, refresh: () => setPulled(true) }
}
