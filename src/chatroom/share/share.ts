import { goBack } from '@/app/navigation'
import { emitEvent } from '@/base/events'
import { roomBeneath } from '@/chatroom/roomBeneath'
import { DVToast } from '@/components/widget/DVToast'

/** Hands what a picker has chosen to the room beneath, and closes it. While the room takes nothing the picker stays, and with it the choice. */
export const share: typeof emitEvent = (name, ...payload) => {
  const refusal = roomBeneath.refusal()
  if (refusal) return DVToast.toast(refusal)
  emitEvent(name, ...payload)
  goBack()
}
