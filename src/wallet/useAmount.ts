import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { isLoggedIn } from '@/app/isLoggedIn'
import { leaveWhenInFront } from '@/app/navigation'
import { useSingleRun } from '@/base/useSingleRun'
import { DVToast } from '@/components/widget/DVToast'
import { loadBalance } from '@/market/balance'
import { renewBalance } from '@/market/useBalance'
import type { ApiName } from '@/net/apiTable'
import { request } from '@/net/client'
import { orElse } from '@/net/diagnostics'

/**
 * An amount that is typed and leaves the balance, once. What became of it is said as it is: booked, refused, or not
 * known, and then nothing more can be sent before the new balance is there. `AmountField` shows it.
 */
export function useAmount(balance: number | undefined) {
  const { key } = useRoute()
  const [text, setText] = useState('')
  const [isRunning, run] = useSingleRun()
  const [isUnsure, setUnsure] = useState(false)
  const amount = Number(text)

  const check = async () => setUnsure((await orElse('Balance', null, loadBalance)) === null)

  const send = (operation: ApiName, body: object, refusal: string) =>
    run(async () => {
      if (!isLoggedIn()) return
      const [sent] = await Promise.allSettled([request(operation, body)])
      const answer = sent.status === 'fulfilled' ? sent.value : null
      if (answer?.success === true) {
        DVToast.toast('已成功兑换')
        leaveWhenInFront(key)
        renewBalance()
      } else if (answer?.success === false) {
        DVToast.toast(answer.errMessage || refusal)
      } else {
        setText('')
        DVToast.toast('未收到结果，请先核对余额和记录')
        await check()
      }
    })

  return {
    text,
    amount,
    isOver: balance !== undefined && amount > balance,
    /** A booking is on its way, or its end is not known yet. */
    isWaiting: isRunning || isUnsure,
    isUnsure,
    check: () => run(check),
    change: (typed: string) => setText(typed.replace(/\D/g, '')),
    takeAll: () => {
      if (balance !== undefined) setText(String(balance))
    },
    send,
  }
}

export type Amount = ReturnType<typeof useAmount>
