import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import type { PagedList } from '@/base/usePagedList'

/** Asks again whenever the reader comes back to a list that has nothing to show yet. One with rows stays as it is. */
export function useRefillOnReturn({ items, refresh }: Pick<PagedList<unknown>, 'items' | 'refresh'>): void {
  const isHere = useIsFocused()
  const refill = useEffectEvent(() => {
    if (items.length === 0) refresh()
  })
  useEffect(() => {
    if (isHere) refill()
  }, [isHere])
}
