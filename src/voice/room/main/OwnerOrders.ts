import { CommonString } from '@/base/CommonString'
import type { GalleryItem } from '@/base/records'
import { DVToast } from '@/components/widget/DVToast'
import { isDone, isDoneTo } from '@/room/isDone'
import { roomKickRequest } from '@/room/memberRequests'
import { linkTo } from '@/room/newspaperOf'
import type { RoomInfo } from '@/room/RoomInfo'
import type { RoomPresence } from '@/room/RoomPresence'

/** What the owner can switch in his room. */
export type RoomSwitch = 'speak' | 'seat' | 'message'

/** Nobody can take a seat that is not there, and free seats are there to be taken. */
function seatSettings(name: 'speak' | 'seat', isOn: boolean): Partial<RoomInfo> {
  if (isOn) return name === 'seat' ? { speakState: 1, seatState: 1 } : { speakState: 1 }
  return name === 'seat' ? { seatState: 0 } : { speakState: 0, seatState: 0 }
}

/** What the owner asks of the room service, and in part those who hold a seat. The user is told of whatever fails. */
export class OwnerOrders {
  private readonly roomId: string
  private readonly presence: RoomPresence

  constructor(roomId: string, presence: RoomPresence) {
    this.roomId = roomId
    this.presence = presence
  }

  /** Puts the room in front of the others. */
  async heat(): Promise<void> {
    if (await isDone('roomAddHeatRequest', { roomId: this.roomId, count: 1 })) DVToast.toast(CommonString.RoomAddHeat)
  }

  /** Ends when the room's record says so, too. */
  async turn(name: RoomSwitch, isOn: boolean): Promise<void> {
    const { roomId } = this
    const isTurned =
      name === 'message'
        ? await isDone('voiceRoomChangeGlobalMuteRequest', { roomId, mute: isOn })
        : await isDone('roomUpdateRequest', { roomId, ...seatSettings(name, isOn) })
    if (isTurned) await this.presence.refresh(true)
  }

  /** Puts a newspaper into the middle of the room, or with null takes it away. */
  explain(newspaper: GalleryItem | null): Promise<boolean> {
    return isDone('roomUpdateRequest', { roomId: this.roomId, ...linkTo(newspaper) })
  }

  turnMicrophoneOf(userId: string, isOpen: boolean): Promise<boolean> {
    return isDoneTo(isOpen ? 'roomOpenSpeakRequest' : 'roomCloseSpeakRequest', userId)
  }

  remove(userId: string): Promise<boolean> {
    return roomKickRequest(this.roomId, [userId])
  }
}
