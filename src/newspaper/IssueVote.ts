import { makeAutoObservable } from 'mobx'
import { latest } from '@/app/base/latest'
import type { Count } from '@/app/base/records'
import type { VoteTally } from '@/graphic/types'
import { zozozuvArticleDetailStore } from '@/graphic/ZozozuvArticleDetailStore'
import type { VoteOption } from './voteOptions'

type Subject = { gameType: Count; year: Count; issue: string }

const VOTE_TYPE = 'v'

/** The zodiac vote on the issue that a screen shows. */
export class IssueVote {
  tally: VoteTally = {}
  isDialogOpen = false
  /** The last vote made here, offered again for the next one. */
  choice: Partial<VoteOption> = {}

  private subject: Subject | null = null
  private readonly requests = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  /** The former tally shows until the new one has come. */
  load(subject: Subject): void {
    this.subject = subject
    const isCurrent = this.requests.next()
    zozozuvArticleDetailStore.voteRequest({ ...subject, voteType: VOTE_TYPE }, (ok, tally) => {
      if (ok && isCurrent()) this.setTally(tally)
    })
  }

  openDialog(): void {
    this.isDialogOpen = true
  }

  closeDialog(): void {
    this.isDialogOpen = false
  }

  /** The service decides who may vote how often; a refusal changes nothing. */
  cast(option: VoteOption): void {
    this.choice = option
    this.closeDialog()
    const { subject } = this
    if (!subject) return
    zozozuvArticleDetailStore.addVoteRequest(subject.gameType, subject.year, subject.issue, option.animal, VOTE_TYPE, (ok) => {
      if (ok && subject === this.subject) this.load(subject)
    })
  }

  private setTally(tally: VoteTally): void {
    this.tally = tally
  }
}
