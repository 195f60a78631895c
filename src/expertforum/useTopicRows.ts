import { reaction } from 'mobx'
import { useCallback, useEffect, useRef } from 'react'
import { userStore } from '@/app/UserStore'
import { addEventListener } from '@/base/events'
import type { Flag } from '@/base/records'
import type { PagedList } from '@/base/usePagedList'
import { requestFollowFlags } from '@/people/followFlags'
import type { ForumTopic } from './topics'
import { changeTopic, useTopicCounters } from './useTopicCounters'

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

  const fillCounters = useTopicCounters(setItems)

  const setFollow = useCallback(
    (userId: string, isFollow: Flag) =>
      setItems((items) => items.map((item) => (String(item.postUserId) === String(userId) ? changeTopic(item, { isFollow }) : item))),
    [setItems],
  )

  useEffect(() => {
    const subscription = addEventListener('DETAIL_NOTE_STATUS_CHANGES', ({ postUserId, isFollow }) => setFollow(postUserId, isFollow))
    return () => subscription.remove()
  }, [setFollow])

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
