import { getMentionContext } from '@/room/mentions'

/** The text with a whole nickname in place of what has been typed of it. Without an at sign at its end it gets one. */
export function completeMention(text: string, nickname: string): string {
  const start = getMentionContext(text)?.startIndex ?? text.length
  return `${text.slice(0, start)}@${nickname.replace(/^@+/, '')} `
}
