import { makeAutoObservable } from 'mobx'
import { now } from '@/platform/clock'
import type { ChatMessage } from '@/room/ChatMessage'
import { gather } from '@/room/gather'
import { readHistoryPage, readMissedPages, type HistoryPage } from '@/room/historyPage'
import { MessageList } from '@/room/MessageList'
import type { UserCards } from '@/room/UserCards'

const OLDER_MS = 800
const AGAIN_MS = 5000

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** Reads what was said in a room: backwards page by page, and what was missed while nothing could be heard. */
export class ChatHistory {
  readonly list = new MessageList()
  hasMore = true
  isLoadingOlder = false
  firstPages: number
  /** Something may have been said that is not listed. */
  isBehind = false

  private readonly roomId: string
  private readonly cards: UserCards
  private hasBegun = false
  private cursor = ''
  private lastOlder = 0
  /** Row before which nothing is missing, as long as something may be missing after it. */
  private heardUntil = ''
  private isOver = false
  private readonly readNewest = gather(
    () => this.tryNewest(),
    () => 0,
  )

  constructor(roomId: string, cards: UserCards, firstPages = 0) {
    this.roomId = roomId
    this.cards = cards
    this.firstPages = firstPages
    makeAutoObservable<this, 'cards' | 'readNewest'>(this, { list: false, cards: false, readNewest: false }, { deep: false })
  }

  /** Without a first page nobody can tell whether anything was said. */
  get isLoading(): boolean {
    return this.isLoadingOlder || !this.hasBegun
  }

  /** At entry, and each time the room can be heard again. It goes on until it has succeeded. */
  catchUp(): Promise<void> {
    if (!this.isBehind) this.heardUntil = this.list.messages.at(-1)?.rowKey ?? ''
    this.isBehind = true
    return this.readNewest()
  }

  async loadOlder(): Promise<void> {
    if (!this.hasBegun) return this.catchUp()
    if (this.isLoadingOlder || !this.hasMore) return
    this.isLoadingOlder = true
    try {
      while (!(await this.readOlder()));
    } catch {
      // The next scroll to the top asks again.
    }
    this.endOlder()
  }

  end(): void {
    this.isOver = true
  }

  /** True when there is something new to see, or nothing more to come. */
  private async readOlder(): Promise<boolean> {
    const { cursor } = this
    await pause(Math.min(OLDER_MS, Math.max(0, this.lastOlder + OLDER_MS - now())))
    this.lastOlder = now()
    const page = await readHistoryPage(this.roomId, cursor)
    // The list may have begun anew meanwhile.
    if (this.isOver || cursor !== this.cursor) return true
    this.takeOlder(page)
    return page.messages.length > 0 || page.isLast
  }

  private takeOlder({ messages, cursor, isLast }: HistoryPage): void {
    this.merge(messages)
    this.cursor = cursor
    this.hasMore = !isLast
  }

  private merge(messages: readonly ChatMessage[], from = 0): void {
    this.cards.want(messages.map(({ body }) => body.userId ?? ''))
    this.list.merge(messages, from)
  }

  private endOlder(): void {
    this.isLoadingOlder = false
  }

  private async tryNewest(): Promise<void> {
    if (this.isOver) return
    try {
      const pages = await readMissedPages(this.roomId, (page) => this.meetsList(page))
      if (!this.isOver) this.takeNewest(pages)
    } catch {
      setTimeout(() => void this.readNewest(), AGAIN_MS)
    }
  }

  /** Nothing is missing between this page and what was heard before. */
  private meetsList(page?: HistoryPage): boolean {
    if (!page || page.isLast) return true
    if (!this.hasBegun) return page.messages.length > 0
    const heard = new Set(this.list.messages.slice(0, this.heardPlace()).map((message) => message.rowKey))
    return page.messages.some((message) => heard.has(message.rowKey))
  }

  private heardPlace(): number {
    return this.list.messages.findIndex((message) => message.rowKey === this.heardUntil) + 1
  }

  private takeNewest(pages: HistoryPage[]): void {
    const [oldest] = pages
    const messages = pages.flatMap((page) => page.messages)
    const isAnew = !this.hasBegun || !this.meetsList(oldest)
    if (this.hasBegun && isAnew) this.list.dropBefore(this.heardPlace())
    this.merge(messages, isAnew ? 0 : this.heardPlace())
    this.heardUntil = messages.at(-1)?.rowKey ?? this.heardUntil
    this.isBehind = false
    if (!isAnew) return
    this.hasBegun = true
    this.cursor = oldest?.cursor ?? ''
    this.hasMore = !oldest?.isLast
    this.firstPages += 1
  }
}
