import { Image } from 'expo-image'
import type { Count } from '@/app/base/records'
import { handleApiRequestWtihGenericsParameters } from '@/net/client'
import { orElse } from '@/net/diagnostics'
import { getFullImageUrl } from '@/net/pictureAddresses'
import type { NewspaperIssue } from '@/newspaper/types'

/** Names one issue of one newspaper. */
export type PageName = { year: Count; issue: string } & Pick<NewspaperIssue, 'newspaperCode' | 'gameType' | 'seriesCode'>

const keyOf = ({ newspaperCode, year, issue }: PageName): string => [newspaperCode, year, issue].join()

const ask = (page: PageName) => handleApiRequestWtihGenericsParameters<NewspaperIssue>('getDetailByIndexRequest', page)

type Answer = Awaited<ReturnType<typeof ask>>

/** The issues beside the open one are fetched ahead, pictures included, so that turning to them takes no time. */
export class IssuePages {
  private prepared = new Map<string, Promise<Answer | null>>()

  async read(page: PageName): Promise<Answer> {
    const answer = await this.prepared.get(keyOf(page))
    return answer?.success && answer.data?.issueId ? answer : ask(page)
  }

  /** Forgets all others. */
  prepare(pages: PageName[]): void {
    this.prepared = new Map(pages.map((page) => [keyOf(page), fetchAhead(page)]))
  }
}

async function fetchAhead(page: PageName): Promise<Answer | null> {
  const answer = await orElse('Neighbour issue', null, () => ask(page))
  const picture = getFullImageUrl(answer?.data?.imgPath)
  if (picture) void Image.prefetch(picture, 'memory-disk')
  return answer
}
