import { ERROR_MESSAGES } from '@/base/codes'

/** Reaches the open room from the pickers that lie over it; the room fills it in. */
export const roomBeneath = {
  /** Why nothing can be shared now. Empty when it can. */
  refusal: (): string => ERROR_MESSAGES.UNKNOWN_ERROR,
}
