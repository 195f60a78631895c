import { userStore } from '@/app/UserStore'
import { useReturn } from '@/base/useReturn'
import { orElse } from '@/net/diagnostics'
import { knownBalance, loadBalance, type Balance } from './balance'

export const renewBalance = (): void => {
  if (userStore.isLogin) void orElse('Balance', null, loadBalance)
}

/** The last known balance. Each time the user comes back to the screen it is asked for anew. For observers. */
export function useBalance(): Balance {
  useReturn(renewBalance)
  return knownBalance()
}
