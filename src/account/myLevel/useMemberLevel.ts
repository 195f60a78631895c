import { useEffect, useState } from 'react'
import { envelopeOr } from '@/net/outcomes'
import { readLevel, type MemberLevel } from './memberLevel'

const unknown: MemberLevel = { current: 0, highest: 0, progress: 0, label: '' }

export function useMemberLevel(): MemberLevel {
  const [level, setLevel] = useState(unknown)
  useEffect(() => {
    void envelopeOr(null, 'myVipRequest', {}).then((reply) => {
      if (reply?.success) setLevel(readLevel(reply.data ?? {}))
    })
  }, [])
  return level
}
