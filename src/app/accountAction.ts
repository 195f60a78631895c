import { Loading } from '@/components/widget/Loading'
import type { ApiResponse } from '@/net/apiResponse'

export type AccountOutcome =
  { state: 'accepted'; reply: ApiResponse } | { state: 'refused'; reply: ApiResponse } | { state: 'failed'; error: unknown }

/** What the screens read of a report: the data of a success, or the code and text of a refusal. A failed call has neither. */
export type AccountReport = {
  token?: string
  expiresIn?: number
  errCode?: string | number
  errMessage?: string
}

export type AccountCallback = (ok: boolean, report?: AccountReport) => void

export type SendAccountAction = () => Promise<ApiResponse | undefined>

/** A call without the busy view. */
export async function outcomeOf(send: SendAccountAction): Promise<AccountOutcome> {
  try {
    const reply = await send()
    if (typeof reply !== 'object') throw new Error('No readable reply')
    return { state: reply.success ? 'accepted' : 'refused', reply }
  } catch (error) {
    return { state: 'failed', error }
  }
}

/** The frame of every account action: the busy view stays until `settle` has run, so a toast raised there shows after it. */
export async function runAccountAction(send: SendAccountAction, settle: (outcome: AccountOutcome) => void): Promise<void> {
  Loading.show()
  try {
    settle(await outcomeOf(send))
  } finally {
    Loading.hide()
  }
}

export const reportTo =
  (callback: AccountCallback | undefined) =>
  (outcome: AccountOutcome): void => {
    if (outcome.state === 'accepted') callback?.(true, outcome.reply.data ?? {})
    else callback?.(false, outcome.state === 'refused' ? outcome.reply : (outcome.error as AccountReport))
  }
