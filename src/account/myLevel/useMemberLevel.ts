import { useRecord } from '@/base/useRecord'
import { ask } from '@/net/ask'
import { readLevel, type LevelRecord, type MemberLevel } from './memberLevel'

export const useMemberLevel = () =>
  useRecord<MemberLevel>('level', async () => {
    const record = await ask<LevelRecord | null>('myVipRequest', {})
    return record && readLevel(record)
  })
