import { reaction } from 'mobx'
import { useCallback, useEffect, useRef } from 'react'
import { userStore } from '@/app/UserStore'
import { addEventListener } from '@/base/events'
import type { Flag } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import type { PagedList } from '@/base/usePagedList'
import { dataOr } from '@/net/outcomes'
import { requestFollowFlags } from '@/people/followFlags'
import { bothCommentCounts } from './TopicPages'
import type { ForumTopic } from './topics'

type Counters = Pick<ForumTopic, 'likeCount' | 'threadCount' | 'replyCount' | 'favoriteCount' | 'readCount'>

/** A topic to which nothing new happens stays the same record, so that its row is not drawn again. */
function change(topic: ForumTopic, changes: Partial<ForumTopic> | undefined): ForumTopic {
  const news = Object.entries(changes ?? {}).filter(([name, value]) => value !== undefined && topic[name as keyof ForumTopic] !== value)
  return news.length > 0 ? { ...topic, ...Object.fromEntries(news) } : topic
}

const countersOf = ({ likeCount, threadCount, replyCount, favoriteCount, readCount }: Counters): Counters =>
  bothCommentCounts({ likeCount, threadCount, replyCount, favoriteCount, readCount })

/**
 * What any list of topics needs to be shown by `TopicList`. It hears from the pages that open over it whom the user
 * follows and how posts fare since. What it gives asks for both, where the service's rows don't tell.
 */
export function useTopicRows({ items, setItems }: PagedList<ForumTopic>): (topics: ForumTopic[]) => void {
  const shown = useRef(items)
  useEffect(() => {
    shown.current = items
  })

  /** Only whom the user follows: a row is drawn the same without a flag. A press meanwhile is newer than the answer. */
  const fillFollows = useCallback(
    async (topics: ForumTopic[]) => {
      if (!userStore.isLogin) return
      const flags = await requestFollowFlags(topics.map(({ postUserId }) => postUserId))
      const isFollowed = ({ postUserId }: ForumTopic) => flags.get(String(postUserId)) === 'y'
      setItems((items) => items.map((item) => (!item.isFollow && isFollowed(item) ? { ...item, isFollow: 'y' } : item)))
    },
    [setItems],
  )

  const fillCounters = useCallback(
    async (topics: ForumTopic[]) => {
      if (topics.length === 0) return
      const answer = await dataOr(
        [],
        'bbsForumPostTopicCountInfo',
        topics.map(({ id, postType }) => ({ id, type: postType })),
      )
      const counters = new Map(recordsOf<ForumTopic>(answer).map((entry) => [String(entry.id), countersOf(entry)]))
      setItems((items) => items.map((item) => change(item, counters.get(String(item.id)))))
    },
    [setItems],
  )

  const setFollow = useCallback(
    (userId: string, isFollow: Flag) =>
      setItems((items) => items.map((item) => (String(item.postUserId) === String(userId) ? change(item, { isFollow }) : item))),
    [setItems],
  )

  useEffect(() => {
    const subscriptions = [
      addEventListener('DETAIL_NOTE_STATUS_CHANGES', ({ postUserId, isFollow }) => setFollow(postUserId, isFollow)),
      addEventListener('DETAIL_BOTTOM_NUM_CHANGES', ({ postId, ...counters }) =>
        setItems((items) => items.map((item) => (String(item.id) === String(postId) ? change(item, countersOf(counters)) : item))),
      ),
    ]
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [setFollow, setItems])

  // Somebody else follows other people.
  useEffect(
    () =>
      reaction(
        () => userStore.isLogin,
        () => {
          setItems((items) => items.map((item) => ({ ...item, isFollow: undefined })))
          void fillFollows(shown.current)
        },
      ),
    [fillFollows, setItems],
  )

  return useCallback(
    (topics: ForumTopic[]) => {
      void fillFollows(topics)
      void fillCounters(topics)
    },
    [fillCounters, fillFollows],
  )
}
