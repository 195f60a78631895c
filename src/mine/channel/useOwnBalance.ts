import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { type Balance, knownBalance, loadBalance } from '@/market/balance'
import { orElse } from '@/net/diagnostics'

/** What the user holds, as it was last known. Each visit asks anew. */
export function useOwnBalance(): Balance {
  useFocusEffect(useCallback(() => void orElse('Balance', null, loadBalance), []))
  return knownBalance()
}
