import { ERROR_MESSAGES } from '@/base/codes'
import { DVToast } from '@/components/widget/DVToast'
import { Refusal } from '@/net/ask'

/** A refusal in the service's own words. False, as what failed is not done. */
export function tellFailure(failure: unknown): false {
  DVToast.toast(failure instanceof Refusal ? failure.message : ERROR_MESSAGES.UNKNOWN_ERROR)
  return false
}
