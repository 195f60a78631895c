import { useEffect } from 'react'
import { loadAhead } from '@/app/lazy'
import { campaignScreens } from '@/campaign/routes'

const DELAY_MS = 300

/** Brings in the long code of the charts once the market itself is there. */
export function useChartsAhead(isThere: boolean): void {
  useEffect(() => {
    if (!isThere) return
    const timer = setTimeout(() => void loadAhead(campaignScreens.ExpertStatistics.screen), DELAY_MS)
    return () => clearTimeout(timer)
  }, [isThere])
}
