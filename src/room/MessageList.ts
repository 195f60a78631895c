import { makeAutoObservable, observable } from 'mobx'
import type { ChatDisplayItem, ChatMessage } from './ChatMessage'
import { buildChatDisplayItems } from './displayItems'
import { mergeMessages } from './mergeMessages'
import { getReplyMsgId, resolveMessageId } from './messageIds'
import { buildReplyPreviewText, EARLIER_MESSAGE, getReplyPreviewFromApiFields } from './previews'

/** In a busy room the list changes so often, and not with each message. */
const SHOWING_MS = 200

/** The messages of a room in their order, each once. */
export class MessageList {
  messages: readonly ChatMessage[] = []
  items: readonly ChatDisplayItem[] = []
  /** A row that waits for the message that it answers is drawn again when that one comes. */
  private readonly byId = observable.map<string, ChatMessage>(undefined, { deep: false })
  private arrived: ChatMessage[] = []
  private showing: ReturnType<typeof setTimeout> | undefined
  private readonly most: number

  /** Of more messages than `most`, the newest stay. */
  constructor(most = Infinity) {
    this.most = most
    makeAutoObservable<this, 'byId' | 'arrived' | 'showing'>(this, { byId: false, arrived: false, showing: false }, { deep: false })
  }

  /** Puts a live message at the end: the first of a moment at once, the others together. */
  add(...messages: ChatMessage[]): void {
    this.arrived.push(...messages)
    if (this.showing === undefined) this.showArrived()
  }

  /** Takes a page of the history in. `from` is the place before which nothing is missing. */
  merge(page: readonly ChatMessage[], from = 0): void {
    this.takeArrived()
    const merged = mergeMessages(this.messages, page, from)
    if (merged === this.messages) return
    page.forEach((message) => this.file(message))
    this.show(merged)
  }

  /** Forgets all messages up to a place. */
  dropBefore(place: number): void {
    this.takeArrived()
    this.messages.slice(0, place).forEach((message) => this.byId.delete(resolveMessageId(message)))
    this.show(this.messages.slice(place))
  }

  answeredBy(message: ChatMessage): ChatMessage | undefined {
    const answered = this.targetOf(message)
    return answered && buildReplyPreviewText(answered) ? answered : undefined
  }

  previewOf(message: ChatMessage): string | undefined {
    if (!resolveMessageId(message) || !getReplyMsgId(message)) return undefined
    const answered = this.targetOf(message)
    return (answered ? buildReplyPreviewText(answered) : getReplyPreviewFromApiFields(message)) || EARLIER_MESSAGE
  }

  private targetOf(message: ChatMessage): ChatMessage | undefined {
    return resolveMessageId(message) ? this.byId.get(getReplyMsgId(message)) : undefined
  }

  private showArrived(): void {
    this.showing = this.takeArrived() ? setTimeout(() => this.showArrived(), SHOWING_MS) : undefined
  }

  private takeArrived(): boolean {
    const arrived = this.arrived.splice(0)
    const fresh = arrived.filter((message) => this.file(message))
    if (fresh.length > 0) this.show([...this.messages, ...fresh])
    return arrived.length > 0
  }

  /** False for a message that is there already. */
  private file(message: ChatMessage): boolean {
    const id = resolveMessageId(message)
    if (id && this.byId.has(id)) return false
    if (id) this.byId.set(id, message)
    return true
  }

  private show(messages: readonly ChatMessage[]): void {
    const surplus = Math.max(0, messages.length - this.most)
    messages.slice(0, surplus).forEach((message) => this.byId.delete(resolveMessageId(message)))
    this.messages = surplus > 0 ? messages.slice(surplus) : messages
    this.items = buildChatDisplayItems(this.messages)
  }
}
