import type { KvDrawRecord } from '@/base/records'
import { usePagedList } from '@/base/usePagedList'
import { lotteryStore } from '@/lottery/LotteryStore'
import { api } from '@/net/apiTable'
import { getCachedUserAgent } from '@/net/deviceIdentity'
import { sendPlain } from '@/net/sendPlain'
import { urlPath } from '@/net/urlPath'

/** The issues of a year that have been drawn, newest first. For observers. */
export function useIssues(year: string) {
  const code = lotteryStore.choseGameType?.gameTypeCode ?? ''
  return usePagedList<KvDrawRecord>(year && `${code} ${year}`, async () => {
    // The app's own client would work out every ball of a whole year.
    const url = api.kvTkBaseRequestApi.url + urlPath`gr/${code}/history/${year}`
    const answer = await sendPlain({ url, headers: { 'User-Agent': await getCachedUserAgent() } })
    return { rows: answer?.data, total: 0 }
  })
}
