import { compareShallow, computed, makeAutoObservable } from 'mobx'
import { emitEvent } from '@/base/events'
import type { RoomUserInfo } from '@/base/records'
import { readRoom, type RoomInfo } from '@/room/RoomInfo'
import { gather } from './gather'
import { UserCards } from './UserCards'

/** Members come and go in crowds: one reading of the room for all of a moment. */
const MOMENT_MS = 250

/** Stands for a user until his card comes, and for one whom nobody knows. */
export const cardPlaceholder = (userId: string, nickname = ''): RoomUserInfo => ({ userId, nickname, avatar: '', userExists: true })

/** The same people after another reading are no change. */
const people = computed({ equals: compareShallow })

/** The room's record and the people in it, as last read. */
export class RoomPresence {
  readonly cards = new UserCards()
  private record: RoomInfo | null = null
  private readonly roomId: string
  private readonly onFailure: (failure: unknown) => void

  /** The newest record counts, and is told to the settings screen also when nothing has changed. */
  readonly refresh = gather(
    () => this.read(),
    () => (this.record ? MOMENT_MS : 0),
  )

  constructor(roomId: string, onFailure: (failure: unknown) => void) {
    this.roomId = roomId
    this.onFailure = onFailure
    makeAutoObservable<this, 'onFailure'>(
      this,
      { cards: false, refresh: false, onFailure: false, members: people, firstUsers: people, people },
      { deep: false },
    )
  }

  get info(): RoomInfo | null {
    return this.record && { ...this.record, allOnlineUserInfo: this.members, first4UserInfo: this.firstUsers }
  }

  get ownerId(): string {
    return this.record?.userId ?? ''
  }

  get owner(): RoomUserInfo | null {
    return this.record && (this.cards.find(this.ownerId) ?? cardPlaceholder(this.ownerId))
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

  has(userId: string): boolean {
    return this.record?.onlineUserList?.includes(userId) ?? false
  }

  private cardsOf(userIds: readonly string[] = []): RoomUserInfo[] {
    return userIds.map((userId) => this.cards.find(userId)).filter((card) => card !== undefined)
  }

  private async read(): Promise<void> {
    try {
      this.take(await readRoom(this.roomId))
    } catch (failure) {
      this.onFailure(failure)
    }
  }

  private take(record: RoomInfo): void {
    this.record = record
    this.cards.want([record.userId, ...(record.onlineUserList ?? [])])
    emitEvent('chatRoomSettingMuted', record.globalMute)
  }
}
