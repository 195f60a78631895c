import { MESSAGE_TYPES } from '@/base/codes'
import { isRecord } from '@/base/recordsOf'
import { textOf } from '@/base/texts'
import type { ChatMessage } from './ChatMessage'
import { deepParseJSON } from './deepParseJSON'
import { parseMessageType } from './messageContent'

/** Stands for an answered message that is not loaded. */
export const EARLIER_MESSAGE = '稍早的讯息...'

type Content = { type?: unknown; msg?: unknown }

/** A message in a few words. Empty for one that can't be answered. */
export function buildReplyPreviewText(message: Content & { body?: Content }): string {
  const msg = message.body?.msg ?? message.msg
  switch (parseMessageType(message.body?.type ?? message.type)) {
    case MESSAGE_TYPES.TEXT:
      return textOf(msg).trim()
    case MESSAGE_TYPES.IMAGE:
      return '图片...'
    case MESSAGE_TYPES.PICTURE:
      return `图纸...${field(msg, 'seriesName')}`
    case MESSAGE_TYPES.LOTTERY:
      return `第${field(msg, 'issue')}期开奖结果`
    case MESSAGE_TYPES.CREATION:
      return `创作...${field(msg, 'title')}`
    default:
      return ''
  }
}

function field(msg: unknown, name: string): string {
  const payload = deepParseJSON(msg)
  return isRecord(payload) ? textOf((payload as Record<string, unknown>)[name]) : ''
}

/** From the copy of the answered message that the service may send along. */
export const getReplyPreviewFromApiFields = ({ replyMsg, replyType }: ChatMessage): string =>
  replyMsg === undefined || replyMsg === null ? '' : buildReplyPreviewText({ type: replyType, msg: replyMsg })
