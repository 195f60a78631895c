import { makeAutoObservable } from 'mobx'
import { latest } from '@/app/base/latest'
import type { Count } from '@/app/base/records'
import { userStore } from '@/app/UserStore'
import { DVToast } from '@/components/widget/DVToast'
import type { GraphicSolutionRecord } from '@/graphic/types'
import { lotteryStore } from '@/lottery/LotteryStore'
import { handleApiRequestWtihGenericsParameters, handleGeneralApiRequest, request, requestWoithParamStr } from '@/net/client'
import { messageOf, orElse } from '@/net/diagnostics'
import { IssueDraw } from '@/newspaper/IssueDraw'
import { issuesOfYear, positionOf } from '@/newspaper/issueList'
import { IssueVote } from '@/newspaper/IssueVote'
import type { IssueChoice, IssueListYear, NewspaperIssue } from '@/newspaper/types'
import { neighbourIssues, publishedIssues } from './catalogue'
import { IssuePages, type PageName } from './IssuePages'

const FAILED = '请求失败'
const PAUSE_BETWEEN_LOADS_MS = 200

/** What the screen of a newspaper shows. It opens one issue and leafs to the others. */
export class IssueDetail {
  status: 'loading' | 'failed' | 'ready' = 'loading'
  errorText = ''
  /** Has no `issueId` when the newspaper did not appear with the chosen issue. */
  issue: NewspaperIssue = {}
  /** The issues to leaf through; empty until known. */
  issueList: IssueListYear[] = []
  hasNoIssueList = false
  /** The chosen issue; what belongs to it follows as it arrives. */
  year: Count = ''
  issueNumber = ''
  solution: GraphicSolutionRecord = {}
  /** The reader comes for the comments. */
  startsAtComments: boolean
  readonly draw = new IssueDraw()
  readonly vote = new IssueVote()

  private readonly targetId: string
  private readonly pages = new IssuePages()
  private readonly loads = latest()
  private readonly choices = latest()

  constructor(targetId: string, startsAtComments = false) {
    this.targetId = targetId
    this.startsAtComments = startsAtComments
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  get gameCode(): string {
    return lotteryStore.findGameByType('gameType', this.issue.gameType)?.gameTypeCode ?? ''
  }

  get hasNext(): boolean {
    const issues = issuesOfYear(this.issueList, this.year)
    return positionOf(issues, this.issueNumber) + 1 < issues.length
  }

  /** The issue whose comments show; null before they may load. */
  get commentedIssue(): string | null {
    return (this.issueList.length > 0 && this.issue.issueId) || null
  }

  /** Runs whenever the screen comes to the front, and always opens the issue that it was made for. */
  async load(): Promise<void> {
    const isCurrent = this.loads.next()
    this.setStatus('loading')
    const found = await findIssue(this.targetId)
    if (!isCurrent()) return
    if (typeof found === 'string') return this.setStatus('failed', found)
    this.showIssue(found)
    if (this.issueList.length > 0) this.start()
    this.setStatus('ready')
    void this.loadCounters(isCurrent)
    void this.loadIssueList(isCurrent)
  }

  /** Shows another issue of the newspaper. */
  async turnTo({ year, issue }: Pick<IssueChoice, 'year' | 'issue'>): Promise<void> {
    const isCurrent = this.choose(year, issue)
    this.loadDraw()
    this.loadVotes()
    const page = this.pageOf(year, issue)
    const answer = await orElse('getDetailByIndexRequest', null, () => this.pages.read(page))
    if (!isCurrent()) return
    if (!answer?.success) DVToast.toast(answer?.errMessage || FAILED)
    this.showIssue(answer?.success && answer.data?.issueId ? answer.data : page)
    void this.loadSolution()
    this.prepareNeighbours()
  }

  /** The readers' favourite explanation of the picture. */
  async loadSolution(): Promise<void> {
    const { issueId } = this.issue
    if (!issueId) return this.setSolution({})
    const reply = await handleGeneralApiRequest<GraphicSolutionRecord>('requestPopularGraphic', { issueId })
    if (issueId !== this.issue.issueId) return
    this.setSolution((reply.success && reply.data) || {})
    if (!reply.success) DVToast.toast(reply.errMessage)
  }

  /** For answers that may come after the reader has turned to another issue. */
  changeIssue(issueId: string, change: (issue: NewspaperIssue) => Partial<NewspaperIssue>): void {
    if (issueId === this.issue.issueId) this.issue = { ...this.issue, ...change(this.issue) }
  }

  /** Also needed when the reader has subscribed to the series: what was fetched before says the contrary. */
  prepareNeighbours(): void {
    const issues = issuesOfYear(this.issueList, this.year)
    const position = positionOf(issues, this.issueNumber)
    const neighbours = position < 0 ? [] : [issues[position + 1], issues[position - 1]].filter((entry) => entry !== undefined)
    this.pages.prepare(neighbours.map(({ issue }) => this.pageOf(this.year, String(issue))))
  }

  private async loadCounters(isCurrent: () => boolean): Promise<void> {
    const { issueId = '' } = this.issue
    const reply = await orElse('Issue counters', null, () =>
      handleApiRequestWtihGenericsParameters<NewspaperIssue>('gameTypeNewspaperIssueGetDetailStatsRequest', { issueId }),
    )
    if (isCurrent() && reply?.success) this.changeIssue(issueId, () => reply.data ?? {})
  }

  private async loadIssueList(isCurrent: () => boolean): Promise<void> {
    const { issue, gameCode } = this
    const { gameType, year, seriesCode, newspaperCode } = issue
    const replies = await orElse('Issue list', [], () =>
      Promise.all([
        requestWoithParamStr('kvTkIssueListRequest', `${gameCode}/issueList`),
        request('isIssuesHaveDataRuest', { gameType, year, seriesCode, newspaperCode, issues: neighbourIssues(issue.issue) }),
        requestWoithParamStr('currentInfoRequest', `gr/${gameCode}/issue/currentInfo`),
      ]),
    )
    if (!isCurrent()) return
    const [catalogue, published] = replies.every(({ success }) => success) ? replies : []
    this.setIssueList(publishedIssues(catalogue?.data, issue, published?.data?.issues))
  }

  /** An empty list leaves the former one. */
  private setIssueList(list: IssueListYear[]): void {
    if (list.length > 0) this.issueList = list
    this.hasNoIssueList = this.issueList.length === 0
    if (list.length > 0) this.start()
  }

  private start(): void {
    const { issueId, year = '', issue = '' } = this.issue
    const [newest] = this.issueList
    const isListed = positionOf(issuesOfYear(this.issueList, year), issue) >= 0
    const isCurrent = isListed ? this.choose(year, issue) : this.choose(newest!.year, newest!.issues[0]!.issue)
    if (issueId) void userStore.addViewhistoryActions('tk', '', issueId)
    // One after the other, so that the first rows are there before the last requests go out.
    const loads = [this.loadDraw, this.loadSolution, this.loadVotes]
    loads.forEach((load, i) => setTimeout(() => isCurrent() && load(), (i + 1) * PAUSE_BETWEEN_LOADS_MS))
    this.prepareNeighbours()
  }

  private choose(year: Count, issue: Count): () => boolean {
    this.year = year
    this.issueNumber = String(issue)
    return this.choices.next()
  }

  private pageOf(year: Count, issue: string): PageName {
    const { newspaperCode, gameType, seriesCode } = this.issue
    return { year, issue, newspaperCode, gameType, seriesCode }
  }

  private loadDraw(): void {
    this.draw.load(this.gameCode, this.year, this.issueNumber)
  }

  private loadVotes(): void {
    const { year, issueNumber: issue } = this
    this.vote.load({ year, issue, gameType: this.issue.gameType ?? '' })
  }

  private setStatus(status: IssueDetail['status'], errorText = ''): void {
    this.status = status
    this.errorText = errorText
  }

  private showIssue(issue: NewspaperIssue): void {
    this.issue = issue
  }

  private setSolution(solution: GraphicSolutionRecord): void {
    this.solution = solution
  }
}

/** The issue, or why it can't be shown. The service finds some issues only at the second try, among the closed ones. */
async function findIssue(issueId: string): Promise<NewspaperIssue | string> {
  try {
    let hasAnswered = false
    for (const latestIssueIfClose of [0, 1]) {
      const { success, data } = await handleApiRequestWtihGenericsParameters<NewspaperIssue>(
        'gameTypeNewspaperIssueGetDetailByIdV1Request',
        { issueId, latestIssueIfClose },
      )
      if (success && data?.issueId) return data
      hasAnswered = success
    }
    return hasAnswered ? '找不到该期刊' : FAILED
  } catch (failure) {
    return messageOf(failure) || FAILED
  }
}
