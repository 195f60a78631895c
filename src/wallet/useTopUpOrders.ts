import { useCallback, useEffect, useRef, useState } from 'react'
import { userStore } from '@/app/UserStore'
import { openSite } from '@/base/openSite'
import { isRecord } from '@/base/recordsOf'
import { useFreshList } from '@/base/useFreshList'
import type { PagedList } from '@/base/usePagedList'
import { useReturn } from '@/base/useReturn'
import { useSingleRun } from '@/base/useSingleRun'
import { DVToast } from '@/components/widget/DVToast'
import { ask, Refusal } from '@/net/ask'
import { now } from '@/platform/clock'
import { isWaiting, type PayOrderRecord } from './orderStates'
import { payAddress, type PaymentForm } from './payAddress'
import { usePeriodTimes, type Period } from './periods'

/** An order as it stood when it was asked for. */
export type ShownOrder = PayOrderRecord & { askedAt: number }

type OrderPage = { list?: unknown; total?: string | number | null }

const PAGE_SIZE = 10
const idOf = ({ payOrderId }: ShownOrder) => payOrderId

type Wanted = { state?: number; period?: Period }

/** The user's top-up orders, with the way to pay those that wait for it; null asks for none. For observers. */
export function useTopUpOrders(wanted: Wanted | null = {}) {
  const { state, period = '0' } = wanted ?? {}
  const timesOf = usePeriodTimes(period)
  const list = useFreshList<ShownOrder>(
    wanted && `${state} ${period} ${userStore.userId}`,
    async (page) => {
      const askedAt = now()
      const times = timesOf(page)
      const data = await ask<OrderPage | null>('payOrderListRequest', {
        page,
        size: PAGE_SIZE,
        ...(state !== undefined && { state }),
        ...(times && { beginCreateTime: times.begin, endCreateTime: times.end }),
      })
      if (!Array.isArray(data?.list)) return null
      return {
        rows: data.list.filter(isRecord).map((order) => ({ ...order, askedAt })),
        total: data.total ?? undefined,
        delivered: data.list.length,
      }
    },
    { size: PAGE_SIZE, idOf },
  )
  return { list, ...usePayment(list) }
}

/**
 * Opens the pay page of an order, one at a time. Whoever comes back from there may have paid: the list comes anew,
 * and until then no order can be paid.
 */
function usePayment({ refresh, lateFailure }: PagedList<ShownOrder>) {
  const [isOpening, run] = useSingleRun()
  const [leftAt, setLeftAt] = useState(0)
  const isAway = useRef(false)
  useReturn(
    useCallback(() => {
      if (isAway.current) refresh()
      isAway.current = false
    }, [refresh]),
  )
  useEffect(() => {
    // Else its orders could not be paid for good.
    if (lateFailure?.page === 1) isAway.current = true
  }, [lateFailure])

  const pay = useCallback(
    (order: PayOrderRecord) =>
      run(async () => {
        if (!(await openPayPage(order))) return
        setLeftAt(now())
        isAway.current = true
      }),
    [run],
  )
  const canPay = (order: ShownOrder): boolean => isWaiting(order) && !isOpening && order.askedAt > leftAt
  return { pay, canPay }
}

/** Tells whether it has opened. When not, the user knows why. */
async function openPayPage({ payOrderId, score, amount }: PayOrderRecord): Promise<boolean> {
  try {
    const form = await ask<PaymentForm | null>('getPayOrder', { orderId: payOrderId, retryPayment: true, score, amount, payType: 's' })
    if (await openSite(form && payAddress(form, amount))) return true
    throw new Refusal()
  } catch (failure) {
    DVToast.toast(failure instanceof Refusal ? failure.message : '请求失败')
    return false
  }
}
