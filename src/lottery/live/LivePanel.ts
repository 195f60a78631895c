import { makeAutoObservable } from 'mobx'
import { latest } from '@/app/base/latest'
import { limitTaps } from '@/app/base/limitTaps'
import { LiveLotteryMenuRuleDefault, LiveLotteryTopMenuDefault } from '@/app/base/menus'
import { recordsOf } from '@/app/recordsOf'
import { singletonStore } from '@/app/SingletonStore'
import { DVToast } from '@/components/widget/DVToast'
import type { LiveMenuChoice } from '@/home/LiveLotteryTopMenu'
import type { RoomListEntry } from '@/home/rooms'
import { lotteryStore } from '@/lottery/LotteryStore'
import { isFilmed, requestReplays, type ReplayVideoRecord } from '@/lottery/replays'
import type { GameTypeRecord } from '@/lottery/types'
import { messageOf } from '@/net/diagnostics'
import { liveChatStore, type TalentRecord } from '@/treasure/LiveChatStore'
import { RoomCreation } from './RoomCreation'
import { requestRooms, requestTalentsInRooms, type TalentInRoom } from './roomLists'

const [talentEntry, voiceRoomEntry] = LiveLotteryTopMenuDefault
const CHOICE_PAUSE_MS = 500

const toastFailure = (failure: unknown): void => DVToast.toast(messageOf(failure) || '请求失败')

/** What the live tab shows below the draw. It lives as long as the tab. */
export class LivePanel {
  currentChose: LiveMenuChoice = { topChose: talentEntry!, bottomChose: LiveLotteryMenuRuleDefault[0]! }
  talentsInRooms: TalentInRoom[] = []
  voiceRooms: RoomListEntry[] = []
  chatRooms: RoomListEntry[] = []
  replays: ReplayVideoRecord[] = []
  isLoading = false
  isRefreshing = false
  readonly roomCreation = new RoomCreation()

  /** Drops presses that come too close upon each other. */
  readonly clickMenuTab = limitTaps((choice: LiveMenuChoice) => {
    this.setCurrentChose(choice)
    void this.loadRows()
  }, CHOICE_PAUSE_MS)

  private loadedCode: string | null = null
  private talents: TalentRecord[] = []
  private readonly rowRequests = latest()
  private readonly replayRequests = latest()

  constructor() {
    makeAutoObservable(this, { clickMenuTab: false }, { deep: false, autoBind: true })
  }

  get list(): 'talents' | 'voiceRooms' | 'chatRooms' {
    const { topChose } = this.currentChose
    if (topChose === talentEntry) return 'talents'
    return topChose === voiceRoomEntry ? 'voiceRooms' : 'chatRooms'
  }

  /** Loads what belongs to the chosen lottery, once: who comes back to it finds the tab as it was. */
  enter(): void {
    const code = lotteryStore.choseLotteryType
    if (!code || code === this.loadedCode) return
    this.loadedCode = code
    this.voiceRooms = []
    this.replays = []
    void singletonStore.requestLotteryBettingList(code)
    void this.getLotteryHistoryVideoList()
    void this.loadRows()
  }

  async refresh(): Promise<void> {
    this.setRefreshing(true)
    await this.roomCreation.getAdminWhitelistRequest()
    await singletonStore.requestLotteryBettingList(lotteryStore.choseLotteryType ?? '')
    await this.getLotteryHistoryVideoList()
    this.reloadRows()
    this.setRefreshing(false)
  }

  reloadRows(): void {
    this.clickMenuTab(this.currentChose)
  }

  /** The chosen list alone; an answer that comes after another choice or lottery counts for nothing. */
  private async loadRows(): Promise<void> {
    const isCurrent = this.rowRequests.next()
    this.setLoading(true)
    try {
      await { talents: this.loadTalents, voiceRooms: this.loadVoiceRooms, chatRooms: this.loadChatRooms }[this.list](isCurrent)
    } catch (failure) {
      if (isCurrent()) toastFailure(failure)
    }
    if (isCurrent()) this.setLoading(false)
  }

  private async loadVoiceRooms(isCurrent: () => boolean): Promise<void> {
    const rooms = await requestRooms('VOICE', this.game?.gameType, isCurrent)
    if (isCurrent()) this.setVoiceRooms(rooms)
  }

  private async loadChatRooms(isCurrent: () => boolean): Promise<void> {
    const rooms = await requestRooms('CHAT', undefined, isCurrent)
    if (isCurrent()) this.setChatRooms(rooms)
  }

  /** Talents without a room have no place here, so a failure leaves none. */
  private async loadTalents(isCurrent: () => boolean): Promise<void> {
    let found: TalentInRoom[] = []
    try {
      if (this.talents.length === 0) await liveChatStore.requeSttalentsList((_ok, talents) => void (this.talents = talents))
      if (this.talents.length > 0) found = await requestTalentsInRooms(this.talents)
    } finally {
      if (isCurrent()) this.setTalentsInRooms(found)
    }
  }

  private async getLotteryHistoryVideoList(): Promise<void> {
    const isCurrent = this.replayRequests.next()
    const { game } = this
    if (!game || !isFilmed(game.gameTypeCode)) return
    try {
      const { success, data } = await requestReplays({ page: 1, size: 2, gameType: game.gameType })
      if (isCurrent()) this.setReplays(success ? recordsOf(data?.list) : [])
    } catch (failure) {
      if (!isCurrent()) return
      this.setReplays([])
      toastFailure(failure)
    }
  }

  private get game(): GameTypeRecord | undefined {
    return lotteryStore.findLotteryCreateData('gameTypeCode', lotteryStore.choseLotteryType)
  }

  private setCurrentChose(choice: LiveMenuChoice): void { this.currentChose = choice }
  private setTalentsInRooms(talents: TalentInRoom[]): void { this.talentsInRooms = talents }
  private setVoiceRooms(rooms: RoomListEntry[]): void { this.voiceRooms = rooms }
  private setChatRooms(rooms: RoomListEntry[]): void { this.chatRooms = rooms }
  private setReplays(replays: ReplayVideoRecord[]): void { this.replays = replays }
  private setLoading(isLoading: boolean): void { this.isLoading = isLoading }
  private setRefreshing(isRefreshing: boolean): void { this.isRefreshing = isRefreshing }
}
