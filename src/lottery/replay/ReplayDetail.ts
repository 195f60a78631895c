import { makeAutoObservable } from 'mobx'
import { latest } from '@/app/base/latest'
import { recordsOf } from '@/app/base/recordsOf'
import { DVToast } from '@/components/widget/DVToast'
import { hasDrawnBall, isDraw } from '@/lottery/currentDraw'
import { lotteryStore } from '@/lottery/LotteryStore'
import { getBallNumberData } from '@/lottery/numberAttributes'
import { requestReplays, type ReplayVideoRecord } from '@/lottery/replays'
import type { BallInfo, GameTypeRecord } from '@/lottery/types'
import { messageOf } from '@/net/diagnostics'
import { getLotteryResultApi } from '@/net/drawRequests'
import { ReplayTopics, requestAllTopics } from './ReplayTopics'

export type Replay = Omit<ReplayVideoRecord, 'openCode'> & { openCode: BallInfo[] }

/** Zodiacs and elements are those of the draw's own year, which the middle of that year tells when the draw itself can't be had. */
function ballsOf({ issue, openCode }: ReplayVideoRecord, draw: unknown): BallInfo[] {
  if (!openCode) return []
  if (isDraw(draw) && hasDrawnBall(draw)) return draw.openCode
  const year = /^20\d\d/.exec(String(issue))?.[0]
  return getBallNumberData(openCode.split(','), year && `${year}-07-01`).openCode
}

/** One replay with what the forum says about its lottery. */
export class ReplayDetail {
  readonly topics = new ReplayTopics()
  replay: Replay | null = null
  isLoading = true
  errorText = ''
  /** The lottery that was chosen when the screen opened. */
  private game: GameTypeRecord | undefined
  private readonly loads = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false })
  }

  get gameType(): number {
    return this.game?.gameType ?? NaN
  }

  async loadReplayDetail(issue?: string): Promise<void> {
    this.game ??= lotteryStore.findLotteryCreateData('gameTypeCode', lotteryStore.choseLotteryType)
    const { game } = this
    if (!issue || !game) return this.finish('找不到这一期')
    const isCurrent = this.loads.next()
    this.isLoading = true
    this.errorText = ''
    try {
      const [replays, topics, draw] = await Promise.all([
        requestReplays({ page: 1, size: 10, gameType: game.gameType, issue }),
        requestAllTopics(game.gameType),
        getLotteryResultApi(game.gameTypeCode, issue.slice(0, 4), issue),
      ])
      if (!isCurrent()) return
      if (replays.success && topics.success) {
        const [found] = recordsOf<ReplayVideoRecord>(replays.data?.list)
        this.setReplay(found ? { ...found, openCode: ballsOf(found, draw) } : null)
        this.topics.show(topics.data)
      } else {
        this.topics.clear()
        DVToast.toast(replays.errMessage || topics.errMessage || '请求失败')
      }
      this.finish()
    } catch (failure) {
      if (isCurrent()) this.finish(messageOf(failure) || '请求失败')
    }
  }

  private setReplay(replay: Replay | null): void {
    this.replay = replay
  }

  private finish(errorText = ''): void {
    this.isLoading = false
    this.errorText = errorText
  }
}
