import { ERROR_MESSAGES } from '@/base/codes'
import { DVToast } from '@/components/widget/DVToast'
import { Refusal } from '@/net/ask'

/**
 * Shows an error in a toast, with the server's own message if there is one. Always returns false, so that callers can
 * return the result.
 */
export function showFailure(failure: unknown): false {
  DVToast.toast(failure instanceof Refusal ? failure.message : ERROR_MESSAGES.UNKNOWN_ERROR)
  return false
}
