import type { Count } from '@/base/records'
import { twoDigits } from '@/base/texts'

/** A notice, or an invitation into a room. */
export type SystemMessage = {
  msgId: string
  /** "s" and "z" are notices, "t" an invitation. */
  type: string
  title?: string
  /** HTML. */
  content?: string
  /** Milliseconds. */
  msgTime?: Count
  isRead?: boolean
  /** The room: "CHAT" is a text room. */
  msgObj?: { type?: string; roomId?: string }
}

/** Month and day by the device's clock. */
export function dayOfMessage({ msgTime }: SystemMessage): string {
  const date = new Date(Number(msgTime))
  return msgTime && !Number.isNaN(date.getTime()) ? `${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}` : ''
}
