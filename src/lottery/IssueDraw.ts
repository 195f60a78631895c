import { makeAutoObservable } from 'mobx'
import { zozozuvArticleDetailStore } from '@/app/ZozozuvArticleDetailStore'
import { clearWhenLate } from '@/base/clearWhenLate'
import { latest } from '@/base/latest'
import type { Count } from '@/base/records'
import { isEmptyStr } from '@/base/texts'
import type { KvDrawRecord } from './types'

type Subject = { gameCode: string; year: Count; issue: string }

/** The draw that something is about: a newspaper, a post, a guess. It has taken place or is still to come. */
export class IssueDraw {
  /** Empty when the draw can't be had. With `nextCompleteIssue` it is still to come. */
  record: Partial<KvDrawRecord> = {}
  isLoaded = false
  subject: Subject = { gameCode: '', year: '', issue: '' }

  /** The coming issue as last heard of. Those before it have been drawn. */
  private coming = { gameCode: '', issue: '' }
  private readonly requests = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  /** A draw that is asked for anew stays meanwhile; another one goes when the new one takes a while. */
  async load(gameCode: string, year: Count, issue: string): Promise<void> {
    const isCurrent = this.requests.next()
    const subject = { gameCode, year, issue }
    const isShown = this.subject.gameCode === gameCode && this.subject.issue === issue && String(this.subject.year) === String(year)
    const clear = () => !isShown && isCurrent() && this.show(subject, {}, false)
    const record = gameCode ? await clearWhenLate(this.findDraw(subject), clear) : {}
    // On a bad line nothing comes anew. What was known is as true as before, and as a new record its card goes on to ask.
    const isKept = isShown && isEmptyStr(record.openCode) && isEmptyStr(record.nextCompleteIssue)
    if (isCurrent()) this.show(subject, isKept ? { ...this.record } : record)
  }

  retry(): void {
    const { gameCode, year, issue } = this.subject
    void this.load(gameCode, year, issue)
  }

  private async findDraw({ gameCode, year, issue }: Subject): Promise<Partial<KvDrawRecord>> {
    const isDrawn = this.coming.gameCode === gameCode && Number(issue) < Number(this.coming.issue)
    if (!isDrawn) {
      const current = await zozozuvArticleDetailStore.requestCurrentLottery(gameCode)
      const next = String(current?.nextCompleteIssue)
      this.coming = { gameCode, issue: next }
      if (!current || next === issue) return current ?? {}
    }
    const draw = await zozozuvArticleDetailStore.requestLotteryWithDate(gameCode, year, issue)
    return draw ? { ...draw, year: String(year), issue: String(draw.issue ?? issue) } : {}
  }

  private show(subject: Subject, record: Partial<KvDrawRecord>, isLoaded = true): void {
    Object.assign(this, { subject, record, isLoaded })
  }
}
