import { useEffect, useState } from 'react'
import { envelopeOr } from '@/net/outcomes'

export type MedalRecord = { id: string; name: string; flag?: number }
export type MedalGroup = { type: string; list?: MedalRecord[] }

type MedalOverview = { myAll?: MedalRecord[]; platformGroups?: MedalGroup[] }

const listOf = <T>(value?: T[]): T[] => (Array.isArray(value) ? value : [])

/** The user's medals come in the order in which they were won. */
export function useMedals() {
  const [overview, setOverview] = useState<MedalOverview>({})
  const [isLoading, setLoading] = useState(true)
  useEffect(() => {
    void envelopeOr(null, 'userMedalRequest', {}).then((reply) => {
      if (reply?.success) setOverview(reply.data ?? {})
      setLoading(false)
    })
  }, [])
  return { isLoading, newest: listOf(overview.myAll).slice(-3).reverse(), groups: listOf(overview.platformGroups) }
}
