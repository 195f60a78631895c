import { makeAutoObservable } from 'mobx'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { navigate } from '@/app/navigation'
import { userStore } from '@/app/UserStore'
import { latest } from '@/base/latest'
import { recordsOf } from '@/base/recordsOf'
import { DVToast } from '@/components/widget/DVToast'
import { api } from '@/net/apiTable'
import { ask, dataOf } from '@/net/ask'
import { get } from '@/net/client'
import { messageOf } from '@/net/diagnostics'
import { urlPath } from '@/net/urlPath'
import { navigateToChatRoom, navigateToVoiceRoom } from '@/room/roomEntry'

type RoomType = 'VOICE' | 'CHAT'

const setupTypes = { VOICE: 'vchat', CHAT: 'chat' }

/** Who may open a room of his own, and whether he still has one. */
export class RoomCreation {
  isNoticeShown = false
  /** The user whom the last test let in. */
  private invitedUserId = ''
  private ownRoom: { roomId: string; type: RoomType } | null = null
  private readonly tests = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  get isAllowed(): boolean {
    return userStore.userId !== '' && userStore.userId === this.invitedUserId
  }

  async getAdminWhitelistRequest(): Promise<void> {
    const isCurrent = this.tests.next()
    const { isLogin, userId } = userStore
    if (!isLogin || !userId) return
    try {
      const invited = recordsOf<{ setId?: string }>(await ask('adminWhitelistRequest', {}))
      if (isCurrent()) this.setInvitedUserId(invited.some(({ setId }) => setId === userId) ? userId : '')
    } catch (failure) {
      if (isCurrent()) DVToast.toast(messageOf(failure) || '请求失败')
    }
  }

  /** Nobody opens a second voice room beside the first. */
  async getCheckRoomExistRequest(type: RoomType): Promise<void> {
    const query = urlPath`?userId=${userStore.userId}&type=${type}&manage_set_id=${domainSimpleStore.manageSiteId}`
    try {
      const roomId = dataOf(await get(api.checkRoomExistRequest.url + query))
      if (roomId) this.showOwnRoom({ roomId: String(roomId), type })
      else openSetup(type)
    } catch (failure) {
      DVToast.toast(messageOf(failure) || '请求失败')
    }
  }

  /** Takes the user to the room that he has. */
  gotoRoom(): void {
    this.hideNotice()
    if (!this.ownRoom) return
    const enter = this.ownRoom.type === 'VOICE' ? navigateToVoiceRoom : navigateToChatRoom
    enter(this.ownRoom.roomId)
  }

  hideNotice(): void {
    this.isNoticeShown = false
  }

  private showOwnRoom(room: { roomId: string; type: RoomType }): void {
    this.ownRoom = room
    this.isNoticeShown = true
  }

  private setInvitedUserId(userId: string): void {
    this.invitedUserId = userId
  }
}

export const openSetup = (type: RoomType): void => navigate('CreateChatRoomController', { type: setupTypes[type] })
