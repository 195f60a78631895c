import { useState } from 'react'
import { latest } from '@/app/base/latest'
import type { Count } from '@/app/base/records'
import { usePagedList } from '@/app/base/usePagedList'
import { DVToast } from '@/components/widget/DVToast'
import type { ServiceData } from '@/net/apiResponse'
import type { ApiName } from '@/net/apiTable'
import { request } from '@/net/client'
import { messageOf } from '@/net/diagnostics'

export type ClientTab = 'mine' | 'others'
export type CustomerCounts = { dailyCnt?: Count; totalCnt?: Count }
export type CustomerRecord = { userId: string; nickname: string; avatar?: string; cnt: Count; bindDate: string }

const PAGE_SIZE = 10
const REASONLESS = '请求失败'

const calls = {
  mine: { counts: 'getMyCustomerCnt', list: 'getMyCustomerList' },
  others: { counts: 'getOtherCustomerCnt', list: 'getOtherCustomerList' },
} as const

/** Says why the service refused, and fails with the same words. */
async function ask(name: ApiName, params: object): Promise<ServiceData> {
  const { success, data, errMessage } = await request(name, params)
  if (success) return data
  DVToast.toast(errMessage || REASONLESS)
  throw new Error(errMessage || REASONLESS)
}

/** The clients of a tab whose nicknames hold the search text, and the tab's counts. */
export function useClients(tab: ClientTab, search: string) {
  const [counts, setCounts] = useState<CustomerCounts>({})
  const [errorText, setErrorText] = useState('')
  const [isOpen, setOpen] = useState(false)
  const [requests] = useState(latest)

  async function loadPage(page: number): Promise<CustomerRecord[] | null> {
    const isCurrent = requests.next()
    try {
      const [answer, newCounts] = await Promise.all([
        ask(calls[tab].list, { page, size: PAGE_SIZE, nickname: search }),
        page === 1 ? ask(calls[tab].counts, {}) : undefined,
      ])
      if (isCurrent() && page === 1) {
        setCounts(newCounts ?? {})
        setOpen(true)
      }
      return Array.isArray(answer?.list) ? answer.list : []
    } catch (failure) {
      return isCurrent() ? explainFailure(page, messageOf(failure) || REASONLESS) : null
    }
  }

  /** Gives what the page shows all the same. */
  function explainFailure(page: number, reason: string): [] | null {
    DVToast.toast(page > 1 ? '上拉加载更多失败' : isOpen ? '下拉刷新失败' : reason)
    setErrorText(reason)
    return isOpen && page === 1 ? [] : null
  }

  return { ...usePagedList(`${tab} ${search}`, loadPage, PAGE_SIZE), counts, errorText, isOpen }
}
