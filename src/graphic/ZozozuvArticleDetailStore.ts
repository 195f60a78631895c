import type { Attachment, Count, IssueListYear, KvDrawRecord } from '@/app/base/records'
import { issueYearsOf } from '@/app/base/issueYears'
import { DVToast } from '@/components/widget/DVToast'
import type { ApiResponse, ServiceData } from '@/net/apiResponse'
import { api, type ApiName } from '@/net/apiTable'
import { get, isCancelled, request } from '@/net/client'
import { fetchIpData, getCachedUserAgent } from '@/net/deviceIdentity'
import { messageOf } from '@/net/diagnostics'
import { sendPlain } from '@/net/sendPlain'
import { urlPath } from '@/net/urlPath'
import type { CommentPage, VoteTally } from './types'

type Callback<T> = (ok: boolean, data: T) => void

type IssueVotes = { year: Count; issue: string; gameType: Count; voteType: string }
type CommentQuery = { page: number; size: number; issueId: string; postId?: string; imageExplainId?: string; postType?: string }
type CommentDraft = { issueId: string; postContent: string; threadPostId?: string; attachments?: Attachment[]; postType?: string }

/** What came of a call: the answer, null when there was none, or nothing at all when the caller cancelled it. */
async function outcomeOf<T>(name: string, send: () => Promise<T>): Promise<T | null | undefined> {
  try {
    return await send()
  } catch (failure) {
    if (isCancelled(failure)) return undefined
    console.warn(`${name}: ${messageOf(failure)}`)
    return null
  }
}

const send = (name: ApiName, body: object, signal?: AbortSignal) => outcomeOf(name, () => request(name, body, signal))

const isRecord = (data: unknown): data is object => typeof data === 'object' && data !== null

/** Anything but a record is none. */
const recordOf = (data: ServiceData): ServiceData => (isRecord(data) ? data : {})

/** The data of a refusal count as none. */
function report<T extends object>(reply: ApiResponse | null | undefined, callback?: Callback<T>): T | null {
  if (reply === undefined) return null
  const isGiven = reply?.success === true
  const data: T = recordOf(isGiven ? reply.data : null)
  callback?.(isGiven, data)
  return isGiven ? data : null
}

/**
 * What the detail screens load about an issue, and what they send. It keeps nothing. Each operation resolves to
 * what it reports, null when that did not come.
 */
export class ZozozuvArticleDetailStore {
  requestCurrentLottery = async (code: string, callback?: Callback<Partial<KvDrawRecord>>, signal?: AbortSignal) => {
    const url = api.kvTkBaseRequestApi.url + urlPath`gr/${code}/current`
    return report(await outcomeOf('requestCurrentLottery', () => get(url, {}, 0, signal)), callback)
  }

  requestLotteryWithDate = async (
    code: string,
    year: Count,
    issue: string,
    callback?: Callback<Partial<KvDrawRecord>>,
    signal?: AbortSignal,
  ): Promise<Partial<KvDrawRecord> | null> => {
    const url = api.kvTkBaseRequestApi.url + urlPath`gr/${code}/issue/${year}/${issue}`
    const body = await outcomeOf('requestLotteryWithDate', async () =>
      sendPlain({ url, headers: { 'User-Agent': await getCachedUserAgent() }, signal }),
    )
    if (body !== undefined) callback?.(isRecord(body), recordOf(body))
    return isRecord(body) ? body : null
  }

  requestCurrentIssueList = async (code: string, callback?: Callback<IssueListYear[]>): Promise<IssueListYear[] | null> => {
    const url = api.kvTkIssueListRequest.url + urlPath`/${code}/issueList`
    const reply = await outcomeOf('requestCurrentIssueList', () => get(url))
    const years = reply?.success === true && reply.data ? issueYearsOf(reply.data) : null
    callback?.(years !== null, years ?? [])
    return years
  }

  newspaperIssuePost = async (query: CommentQuery, callback?: Callback<CommentPage>, signal?: AbortSignal) =>
    report(await send('newspaperIssueListTreeRequest', query, signal), callback)

  /** The service's reason for a refusal shows after the callback has run. */
  replyTKPostRequest = async (comment: CommentDraft, callback?: Callback<object>): Promise<object | null> => {
    const reply = await send('replyTKPostRequest', comment)
    const answer = report(reply, callback)
    if (reply && !reply.success && reply.errMessage) DVToast.toast(reply.errMessage)
    return answer
  }

  voteRequest = async (issue: IssueVotes, callback?: Callback<VoteTally>, signal?: AbortSignal): Promise<VoteTally | null> => {
    const reply = await send('voteRequest', issue, signal)
    if (reply !== undefined) callback?.(reply?.success === true, recordOf(reply?.data))
    return reply?.success === true ? recordOf(reply.data) : null
  }

  addVoteRequest = async (
    gameType: Count,
    year: Count,
    issue: string,
    vote: string,
    voteType: string,
    callback?: Callback<object>,
  ): Promise<object | null> => {
    const reply = await send('addVoteRequest', { gameType, year, issue, vote, voteType, ipInfo: await fetchIpData() })
    callback?.(reply?.success === true, recordOf(reply?.data))
    return reply?.success === true ? recordOf(reply.data) : null
  }
}

export const zozozuvArticleDetailStore = new ZozozuvArticleDetailStore()
