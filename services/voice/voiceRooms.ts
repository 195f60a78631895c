import type { Database } from '../base/database.ts'
import type { VoicePass } from '../base/voicePasses.ts'
import type { Sound, SoundSource } from './voiceConnection.ts'

/** What Opus makes of 20 ms without a sound. */
export const SILENCE = Buffer.from([0xf8, 0xff, 0xfe])

type Event = Record<string, unknown>

/** Somebody in a voice room, as the gateway knows him. */
export type VoiceMember = {
  pass: VoicePass
  display: string
  tell(event: Event): void
  listeners: Set<(sound: Sound) => void>
  /** The others know that he can be heard. */
  isOnAir: boolean
  /** Nobody sits behind him: he leaves when the one comes whose name he has. */
  isMadeUp: boolean
}

type Newcomer = Pick<VoiceMember, 'pass' | 'display' | 'tell'> & { isMadeUp?: boolean }

/** Whose sound goes to whom. The room service's seats decide, whatever a client does. */
export class VoiceRooms {
  private readonly db: Database
  private readonly members = new Set<VoiceMember>()

  constructor(db: Database) {
    this.db = db
  }

  /** Nobody is in a room twice: then it gives nothing. */
  enter({ pass, display, tell, isMadeUp = false }: Newcomer): VoiceMember | undefined {
    const present = this.find(pass)
    if (present?.isMadeUp) this.leave(present)
    else if (present) return undefined
    const member: VoiceMember = { pass, display, tell, listeners: new Set(), isOnAir: false, isMadeUp }
    this.members.add(member)
    return member
  }

  leave(member: VoiceMember): void {
    if (this.members.delete(member)) this.tellOthers(member, { leaving: member.pass.userId })
  }

  find({ roomId, userId }: VoicePass): VoiceMember | undefined {
    return this.inRoom(roomId).find((member) => member.pass.userId === userId)
  }

  /** The rooms in which somebody is who was not made up. */
  withListeners(): Set<string> {
    return new Set([...this.members].flatMap(({ isMadeUp, pass }) => (isMadeUp ? [] : pass.roomId)))
  }

  speakersFor({ roomId, userId }: VoicePass) {
    return this.inRoom(roomId)
      .filter((member) => member.isOnAir && member.pass.userId !== userId)
      .map(introduce)
  }

  soundOf(pass: VoicePass): SoundSource | undefined {
    const member = this.find(pass)
    return (
      member &&
      ((listener) => {
        member.listeners.add(listener)
        return () => member.listeners.delete(listener)
      })
    )
  }

  /** A closed microphone is silent; without a seat nobody is heard at all. */
  hear(member: VoiceMember, sound: Sound): void {
    if (!this.members.has(member)) return
    const seat = this.seatOf(member.pass)
    if (member.isOnAir !== Boolean(seat)) {
      member.isOnAir = Boolean(seat)
      this.tellOthers(member, seat ? { publishers: [introduce(member)] } : { unpublished: member.pass.userId })
    }
    if (!seat) return
    const passed = seat.isOpen ? sound : { ...sound, payload: SILENCE }
    for (const listener of member.listeners) listener(passed)
  }

  private inRoom(roomId: string): VoiceMember[] {
    return [...this.members].filter((member) => member.pass.roomId === roomId)
  }

  private seatOf({ roomId, userId }: VoicePass): { isOpen: number } | undefined {
    return this.db.get(
      `SELECT open_speak AS isOpen FROM room_seats JOIN room_members USING (room_id, user_id)
       WHERE room_id = ? AND user_id = ? AND is_away = 0`,
      roomId,
      userId,
    )
  }

  private tellOthers(about: VoiceMember, event: Event): void {
    for (const member of this.inRoom(about.pass.roomId)) if (member !== about) member.tell({ videoroom: 'event', ...event })
  }
}

const introduce = ({ pass, display }: VoiceMember) => ({ id: pass.userId, display, streams: [{ type: 'audio', mid: '0' }] })
