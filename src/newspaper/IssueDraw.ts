import { makeAutoObservable } from 'mobx'
import { latest } from '@/app/base/latest'
import type { Count } from '@/app/base/records'
import { zozozuvArticleDetailStore } from '@/graphic/ZozozuvArticleDetailStore'
import { openCodeStrToNumInfo } from '@/lottery/numberAttributes'
import type { KvDrawRecord } from '@/lottery/types'

/** The draw that an issue is about, taken place or still to come. */
export class IssueDraw {
  /** Empty when the draw can't be had. */
  record: Partial<KvDrawRecord> = {}
  isLoaded = false
  /** Whose draw it is, and of which issue. */
  gameCode = ''
  issue = ''
  /** The draw has taken place, also when its numbers are missing. */
  isOver = false

  private readonly requests = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false })
  }

  /** The former draw shows until the new one has come. */
  load(gameCode: string, year: Count, issue: string): void {
    const isCurrent = this.requests.next()
    const show = (record: Partial<KvDrawRecord>, isOver = false) => isCurrent() && this.show({ gameCode, issue, record, isOver })
    if (!gameCode) return void show({})
    zozozuvArticleDetailStore.requestCurrentLottery(gameCode, (hasCurrent, current) => {
      if (!hasCurrent || !isCurrent()) return show({})
      if (String(current.nextCompleteIssue) === issue) return show(current)
      zozozuvArticleDetailStore.requestLotteryWithDate(gameCode, year, issue, (isFound, draw) =>
        show(isFound ? pastDraw(draw, year, issue) : {}, true),
      )
    })
  }

  private show(draw: Pick<IssueDraw, 'gameCode' | 'issue' | 'record' | 'isOver'>): void {
    Object.assign(this, draw, { isLoaded: true })
  }
}

const pastDraw = (draw: Partial<KvDrawRecord>, year: Count, issue: string): Partial<KvDrawRecord> => ({
  ...draw,
  year: String(year),
  issue: String(draw.issue ?? issue),
  numInfo: openCodeStrToNumInfo(draw.openCode, draw.openTimeStamp),
})
