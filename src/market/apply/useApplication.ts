import { useState } from 'react'
import { requireLogin } from '@/app/requireLogin'
import { DVToast } from '@/components/widget/DVToast'
import { useOneAtATime } from '@/market/useOneAtATime'
import { NOT_APPLIED, zozOzuvStore } from '@/market/ZozOzuvStore'
import { Refusal } from '@/net/ask'

/** Gives why the user is no expert now, or nothing when he is. */
async function becomeExpert(): Promise<string | undefined> {
  try {
    const isEligible = await zozOzuvStore.canApplyExpert()
    if (isEligible !== true) return '您暂时不符合申请专家的条件'
    await zozOzuvStore.applyExpert()
    return undefined
  } catch (failure) {
    return failure instanceof Refusal ? failure.message : NOT_APPLIED
  }
}

/** Asks for the user's standing at the press itself: he may have logged in or risen since the page opened. */
export function useApplication() {
  const [hasApplied, setApplied] = useState(false)
  const [apply, isApplying] = useOneAtATime(async () => {
    if (!requireLogin()) return
    const objection = await becomeExpert()
    if (objection === undefined) setApplied(true)
    else DVToast.show(objection)
  })
  return { isApplying, hasApplied, apply, close: () => setApplied(false) }
}
