import { useState } from 'react'
import { isLoggedIn } from '@/app/isLoggedIn'
import { DVToast } from '@/components/widget/DVToast'
import { outcomeOf } from '@/market/outcomeOf'
import { useOneAtATime } from '@/market/useOneAtATime'
import { zozOzuvStore } from '@/market/ZozOzuvStore'
import { Refusal } from '@/net/ask'

const FAILED = '申请失败，请稍后重试'

/** Gives why the user is no expert now, or nothing when he is. */
async function becomeExpert(): Promise<string | undefined> {
  try {
    const isEligible = await outcomeOf<boolean>(zozOzuvStore.canApplyExpert, FAILED)
    if (isEligible !== true) return '您暂时不符合申请专家的条件'
    await outcomeOf(zozOzuvStore.applyExpert, FAILED)
    return undefined
  } catch (failure) {
    return failure instanceof Refusal ? failure.message : FAILED
  }
}

/** Asks for the user's standing at the press itself: he may have logged in or risen since the page opened. */
export function useApplication() {
  const [hasApplied, setApplied] = useState(false)
  const [apply, isApplying] = useOneAtATime(async () => {
    if (!isLoggedIn()) return
    const objection = await becomeExpert()
    if (objection === undefined) setApplied(true)
    else DVToast.show(objection)
  })
  return { isApplying, hasApplied, apply, close: () => setApplied(false) }
}
