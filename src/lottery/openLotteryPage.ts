import { push } from '@/app/navigation'
import { urlPath } from '@/net/urlPath'
import { lotteryStore } from './LotteryStore'

/** Opens a web page of ours that shows the chosen lottery. */
export function openLotteryPage(url: string): void {
  const code = lotteryStore.choseLotteryType
  push('DORVWebView', { requestUrl: code ? url + urlPath`?lt=${code}` : url })
}
