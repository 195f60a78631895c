import type { GraphicSolutionRecord } from '@/base/records'
import { api } from '@/net/apiTable'
import { ask, Refusal } from '@/net/ask'
import { get } from '@/net/client'
import { orElse } from '@/net/diagnostics'
import { urlPath } from '@/net/urlPath'

type Answer = GraphicSolutionRecord | undefined

/** The service's own record, or the copy kept for the time when it has none. Fails when neither is there. */
export async function loadSolution(postId: string): Promise<GraphicSolutionRecord> {
  let reason = new Refusal()
  try {
    const solution = await ask<Answer>('requestGraphicSolutionDetail', { postId })
    if (solution?.postId) return solution
  } catch (failure) {
    if (failure instanceof Refusal) reason = failure
  }
  const copy = await orElse('Copy of a solution', null, () => get<Answer>(api.kvIssueDetail.url + urlPath`${postId}`))
  if (copy?.data?.postId) return copy.data
  throw reason
}

/** The one that most readers of an issue like; an empty record without any. */
export const loadPopularSolution = async (issueId: string): Promise<GraphicSolutionRecord> =>
  (await ask<Answer>('requestPopularGraphic', { issueId })) ?? {}
