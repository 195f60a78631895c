import { useRecord } from '@/base/useRecord'
import { ask } from '@/net/ask'
import { readLevel, type LevelRecord, type MemberLevel } from './memberLevel'

const unknown: MemberLevel = { current: 0, highest: 0, progress: 0, label: '' }

export function useMemberLevel(): MemberLevel {
  const { record } = useRecord('level', () => ask<LevelRecord>('myVipRequest', {}))
  return record ? readLevel(record) : unknown
}
