import { compareShallow, computed, makeAutoObservable } from 'mobx'
import { emitEvent } from '@/base/events'
import type { RoomUserInfo } from '@/base/records'
import type { ChatMessage } from './ChatMessage'
import { gather } from './gather'
import { readRoom, type RoomInfo } from './RoomInfo'
import { UserCards } from './UserCards'

/** Members come and go in crowds: one reading of the room for all of a moment. */
const MOMENT_MS = 250

/** Stands for a user until his card comes, and for one whom nobody knows. */
const cardPlaceholder = (userId: string, nickname = ''): RoomUserInfo => ({ userId, nickname, avatar: '', userExists: true })

/** The same people after another reading are no change. */
const people = computed({ equals: compareShallow })

type Readers = {
  onFailure: (failure: unknown) => void
  /** `reading` is the place of this reading among all of them. */
  onRead?: (record: RoomInfo, reading: number) => void
}

/** The room's record and the people in it, as last read. */
export class RoomPresence {
  readonly cards = new UserCards()
  /** Counts the readings that have begun. */
  readings = 0
  private record: RoomInfo | null = null
  private readonly roomId: string
  private readonly readers: Readers
  private isUrgent = false
  private readonly readSoon = gather(
    () => this.read(),
    () => (this.record && !this.isUrgent ? MOMENT_MS : 0),
  )

  constructor(roomId: string, readers: Readers) {
    this.roomId = roomId
    this.readers = readers
    makeAutoObservable<this, 'readers' | 'readSoon' | 'isUrgent'>(
      this,
      {
        ...{ cards: false, readings: false, readers: false, readSoon: false, isUrgent: false, refresh: false },
        ...{ members: people, firstUsers: people, people },
      },
      { deep: false },
    )
  }

  /**
   * The newest record counts, and is told to the settings screen also when nothing has changed. Whatever the viewer waits
   * for is urgent: it is not gathered with what others do.
   */
  refresh(isUrgent = false): Promise<void> {
    this.isUrgent ||= isUrgent
    return this.readSoon()
  }

  get info(): RoomInfo | null {
    return this.record && { ...this.record, allOnlineUserInfo: this.members, first4UserInfo: this.firstUsers }
  }

  get ownerId(): string {
    return this.record?.userId ?? ''
  }

  get owner(): RoomUserInfo | null {
    return this.record && this.cardOf(this.ownerId)
  }

  get members(): RoomUserInfo[] {
    return this.cardsOf(this.record?.onlineUserList)
  }

  get firstUsers(): RoomUserInfo[] {
    return this.cardsOf(this.record?.onlineUserList?.slice(0, 4))
  }

  /** Members first, then everybody else who has been seen. */
  get people(): RoomUserInfo[] {
    return [...new Set([...this.members, ...this.cards.all])]
  }

  get isMuted(): boolean {
    return this.record?.globalMute === true || this.record?.globalMute === 1
  }

  cardOf(userId: string, nickname?: string): RoomUserInfo {
    return this.cards.find(userId) ?? cardPlaceholder(userId, nickname)
  }

  /** The card of whom a message names. */
  senderOf({ body }: ChatMessage): RoomUserInfo | undefined {
    return body.userId ? this.cardOf(body.userId, body.nickname) : undefined
  }

  has(userId: string): boolean {
    return this.record?.onlineUserList?.includes(userId) ?? false
  }

  private cardsOf(userIds: readonly string[] = []): RoomUserInfo[] {
    return userIds.map((userId) => this.cards.find(userId)).filter((card) => card !== undefined)
  }

  private async read(): Promise<void> {
    const reading = ++this.readings
    this.isUrgent = false
    try {
      this.take(await readRoom(this.roomId), reading)
    } catch (failure) {
      this.readers.onFailure(failure)
    }
  }

  private take(record: RoomInfo, reading: number): void {
    this.record = record
    this.cards.want([record.userId, ...(record.upUserList ?? []).map(({ userId }) => userId), ...(record.onlineUserList ?? [])])
    emitEvent('chatRoomSettingMuted', record.globalMute)
    this.readers.onRead?.(record, reading)
  }
}
