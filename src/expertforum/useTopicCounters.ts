import { useCallback, useEffect } from 'react'
import { addEventListener } from '@/base/events'
import { recordsOf } from '@/base/recordsOf'
import type { PagedList } from '@/base/usePagedList'
import { dataOr } from '@/net/outcomes'
import { bothCommentCounts } from './TopicPages'
import type { ForumTopic } from './topics'

type Counters = Pick<ForumTopic, 'likeCount' | 'threadCount' | 'replyCount' | 'favoriteCount' | 'readCount'>

/** A topic to which nothing new happens stays the same record, so that its row is not drawn again. */
export function changeTopic<Topic extends ForumTopic>(topic: Topic, changes: Partial<ForumTopic> | undefined): Topic {
  const news = Object.entries(changes ?? {}).filter(([name, value]) => value !== undefined && topic[name as keyof ForumTopic] !== value)
  return news.length > 0 ? { ...topic, ...Object.fromEntries(news) } : topic
}

const countersOf = ({ likeCount, threadCount, replyCount, favoriteCount, readCount }: Counters): Counters =>
  bothCommentCounts({ likeCount, threadCount, replyCount, favoriteCount, readCount })

/** Rows hear from the pages that open over them how they fare since. What it gives asks the service for that. */
export function useTopicCounters<Topic extends ForumTopic>(
  setItems: PagedList<Topic>['setItems'],
): (topics: readonly Topic[]) => Promise<void> {
  useEffect(() => {
    const subscription = addEventListener('DETAIL_BOTTOM_NUM_CHANGES', ({ postId, ...counters }) =>
      setItems((items) => items.map((item) => (String(item.id) === String(postId) ? changeTopic(item, countersOf(counters)) : item))),
    )
    return () => subscription.remove()
  }, [setItems])

  return useCallback(
    async (topics) => {
      if (topics.length === 0) return
      const answer = await dataOr(
        [],
        'bbsForumPostTopicCountInfo',
        topics.map(({ id, postType }) => ({ id, type: postType || 'p' })),
      )
      const counters = new Map(recordsOf<ForumTopic>(answer).map((entry) => [String(entry.id), countersOf(entry)]))
      setItems((items) => items.map((item) => changeTopic(item, counters.get(String(item.id)))))
    },
    [setItems],
  )
}
