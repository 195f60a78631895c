import { useMemo } from 'react'
import type { Count } from '@/base/records'
import { type PagedList, usePagedList } from '@/base/usePagedList'
import { TOPIC_PAGE, TopicPages } from './TopicPages'
import { everything, type ForumMenuChoice, type ForumTopic } from './topics'
import { useTopicRows } from './useTopicRows'

/** What the forum says about one lottery, or about all with "". Null loads nothing. */
export function useTopicFeed(gameType: Count | null, { topChose, bottomChose }: ForumMenuChoice = everything): PagedList<ForumTopic> {
  const question = gameType === null ? null : [gameType, topChose.seriesCode, bottomChose.seriesCode].join()
  const pages = useMemo(() => new TopicPages(gameType ?? '', { topChose, bottomChose }), [gameType, topChose, bottomChose])
  const list = usePagedList<ForumTopic>(
    question,
    async (page) => {
      const found = await pages.load(page)
      // The rows are drawn first: to send a request takes a slow phone a while.
      if (pages.isOneDocument) setTimeout(() => complete(found.rows))
      return found
    },
    TOPIC_PAGE,
  )
  const complete = useTopicRows(list)
  return list
}
