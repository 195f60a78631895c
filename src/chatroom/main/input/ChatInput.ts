import { makeAutoObservable, reaction } from 'mobx'
import { MESSAGE_TYPES } from '@/base/codes'
import { addEventListener } from '@/base/events'
import type { ChatRoomModel } from '@/chatroom/main/ChatRoomModel'
import { PhotoHandler, type PickedPhoto } from '@/comments/PhotoHandler'
import { DVToast } from '@/components/widget/DVToast'
import { Loading } from '@/components/widget/Loading'
import type { ReplyTarget } from '@/room/ChatMessage'
import { getMentionContext } from '@/room/mentions'
import { completeMention } from './completeMention'

/** Design units, as all heights here. */
export const CHAT_ALBUM_STRIP_HEIGHT = 180
export const CHAT_INTERACTIVE_PANEL_HEIGHT = 140
export const REPLY_PREVIEW_HEIGHT = 50
export const EMOJI_HEIGHT = 600
const BAR_HEIGHT = 120

const panelHeights = { components: CHAT_INTERACTIVE_PANEL_HEIGHT, emoji: EMOJI_HEIGHT }
type Panel = keyof typeof panelHeights

const PHOTOS_AT_ONCE = 9

type Room = Pick<ChatRoomModel, 'isMuted' | 'replyTarget' | 'sendMessageBtn'>

/** What the user is about to say in a room, and what is open around it. */
export class ChatInput {
  text = ''
  photos: PickedPhoto[] = []
  isAlbumOpen = false
  panel: Panel | null = null
  /** What has been typed of a nickname after its at sign. Null while nobody is being mentioned. */
  mentionQuery: string | null = null

  private readonly room: Room
  private readonly album = new PhotoHandler({ uploadFrom: 'chat/message/img', onPhotoSelected: (photo) => this.addPhoto(photo) })

  constructor(room: Room) {
    this.room = room
    makeAutoObservable<this, 'album' | 'room'>(this, { album: false, room: false }, { deep: false, autoBind: true })
  }

  /** For as long as the screen is there. */
  watch(): () => void {
    const login = addEventListener('loginStatusChanges', this.putAway)
    const stopWatching = reaction(
      () => this.room.isMuted,
      (isMuted) => isMuted && this.closePanel(),
    )
    return () => {
      login.remove()
      stopWatching()
      this.putAway()
    }
  }

  /** Of all that stands under the messages. */
  get height(): number {
    return (
      BAR_HEIGHT +
      (this.isAlbumOpen ? CHAT_ALBUM_STRIP_HEIGHT : 0) +
      (this.panel ? panelHeights[this.panel] : 0) +
      (this.room.replyTarget ? REPLY_PREVIEW_HEIGHT : 0)
    )
  }

  get isEmpty(): boolean {
    return this.photos.length === 0 && this.text.trim() === ''
  }

  type(text: string): void {
    this.text = text
    this.mentionQuery = getMentionContext(text)?.query ?? null
  }

  addEmoji(emoji: string): void {
    this.text += emoji
  }

  mention(nickname: string): void {
    this.text = completeMention(this.text, nickname)
    this.endMention()
  }

  endMention(): void {
    this.mentionQuery = null
  }

  toggleComponents(): void {
    const next = this.panel === 'components' ? null : 'components'
    this.putAway()
    this.panel = next
  }

  toggleEmoji(): void {
    this.panel = this.panel === 'emoji' ? null : 'emoji'
  }

  closeEmoji(): void {
    if (this.panel === 'emoji') this.panel = null
  }

  toggleAlbum(): void {
    this.isAlbumOpen = !this.isAlbumOpen
    if (!this.isAlbumOpen) this.photos = []
    this.endMention()
  }

  choosePhotos(): void {
    void this.album.openImagePicker(PHOTOS_AT_ONCE)
  }

  removePhoto(photo?: PickedPhoto): void {
    this.photos = this.photos.filter((other) => other !== photo)
  }

  /** What does not go out stays, and the user hears why. */
  async send(): Promise<void> {
    const { text, photos, room } = this
    // The text ends the answer, and the photos belong to it all the same.
    const { replyTarget } = room
    if (text.trim() !== '') {
      if (!room.sendMessageBtn(text, MESSAGE_TYPES.TEXT)) return
      this.type('')
    }
    if (photos.length > 0) await this.sendPhotos(photos, replyTarget)
  }

  private async sendPhotos(photos: PickedPhoto[], replyTarget: ReplyTarget | null): Promise<void> {
    Loading.show('上传中')
    // They are stored side by side, and go out in their order.
    const uploads = photos.map((photo) => this.album.storeAll([photo]))
    let isConnected = true
    for (const [place, photo] of photos.entries()) {
      const path = (await uploads[place])?.[0]?.url
      // Who leaves the room or logs out meanwhile has emptied the strip.
      if (!path || !isConnected || !this.photos.includes(photo)) continue
      isConnected = this.room.sendMessageBtn(path, MESSAGE_TYPES.IMAGE, { clearReplyAfter: place === photos.length - 1, replyTarget })
      if (isConnected) this.removePhoto(photo)
    }
    Loading.hide()
    if (this.photos.length === 0) this.closeAlbum()
    else if (isConnected) DVToast.toast('图片上传失败')
  }

  private addPhoto(photo: PickedPhoto): void {
    this.photos = [...this.photos, photo]
  }

  private closeAlbum(): void {
    this.isAlbumOpen = false
  }

  private closePanel(): void {
    this.panel = null
    this.endMention()
  }

  private putAway(): void {
    this.photos = []
    this.closeAlbum()
    this.closePanel()
  }
}
