import type { Count } from '@/base/records'
import { textOf } from '@/base/texts'

/** What a pay page is opened with. */
export type PaymentForm = {
  payUrl?: string
  userId?: Count
  payFromId?: string
  bizId?: Count
  bizParamStr?: string
  bizSign?: string
  fixAmount?: Count
  bizOrderNo?: Count
  currency?: string
  device?: Count
  callbackTimeout?: Count
}

/** The service has written its values for an address already: only what would end one of them changes. */
const valueOf = (value: unknown): string => textOf(value).replace(/[&#\s]/g, encodeURIComponent)

/** The address of the pay page, empty without one. */
export function payAddress(form: PaymentForm, amount: unknown): string {
  const values = {
    userId: form.userId,
    payFromId: form.payFromId || 'tk01',
    bizId: form.bizId,
    bizParamStr: form.bizParamStr,
    bizSign: form.bizSign,
    fixAmount: form.fixAmount || 0,
    amount: Number(amount).toFixed(2),
    bizOrderNo: form.bizOrderNo,
    currency: form.currency || 'CNY',
    device: form.device || 2,
    callbackTimeout: form.callbackTimeout || 0,
  }
  const query = Object.entries(values).map(([name, value]) => `${name}=${valueOf(value)}`)
  return textOf(form.payUrl) && `${textOf(form.payUrl)}?${query.join('&')}`
}
