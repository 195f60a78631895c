import { type ReactElement, useCallback } from 'react'
import { push } from '@/app/navigation'
import { useNextScreens } from '@/app/useNextScreens'
import { useTapLimit } from '@/base/limitTaps'
import type { PagedList } from '@/base/usePagedList'
import { PagedListView } from '@/components/widget/PagedListView'
import { SmallFailure } from '@/components/widget/SmallFailure'
import { openPost } from '@/forum/openPost'
import { useFollowing } from '@/people/useFollowing'
import { ExpertForumGraphicItem } from './ExpertForumGraphicItem'
import { ExpertForumListItem } from './ExpertForumListItem'
import { NothingHere } from './NothingHere'
import type { ForumTopic } from './topics'

type TopicListProps = {
  feed: PagedList<ForumTopic>
  /** Rows are drawn as graphic solutions. */
  hasSolutions?: boolean
  /** A press on 已关注 asks whether to follow no more; without, it does nothing. */
  canUnfollow?: boolean
  /** Stands in for the rows when there are none. */
  empty?: ReactElement
  /** Runs before a topic opens over the screen. */
  onLeave?: () => void
}

/** The rows of a feed of topics, inside a `TrackedScrollView`. */
export function TopicList({
  feed,
  hasSolutions = false,
  canUnfollow = false,
  empty = <NothingHere text="暂无数据" />,
  onLeave,
}: TopicListProps) {
  const { pressFollow, unfollowDialog } = useFollowing()
  const openTopic = useTapLimit((topic: ForumTopic) => {
    onLeave?.()
    open(topic)
  })
  useNextScreens(feed.status === 'ready' && ['BBSUserPublicDetail'])
  const pressTopicFollow = useCallback(
    ({ postUserId = '', isFollow }: ForumTopic) => {
      const isFollowed = isFollow === 'y'
      if (!isFollowed || canUnfollow) pressFollow({ userId: String(postUserId), isFollowed })
    },
    [pressFollow, canUnfollow],
  )
  const renderTopic = useCallback(
    ({ item }: { item: ForumTopic }) => {
      const Row = hasSolutions ? ExpertForumGraphicItem : ExpertForumListItem
      return <Row data={item} onGalleryClick={openTopic} onFocus={pressTopicFollow} />
    },
    [hasSolutions, openTopic, pressTopicFollow],
  )

  if (feed.status === 'failed') return <SmallFailure onRetry={feed.refresh} />
  return (
    <>
      <PagedListView list={feed} empty={empty} keyExtractor={topicKey} renderItem={renderTopic} scrollEnabled={false} />
      {unfollowDialog}
    </>
  )
}

const topicKey = ({ id }: ForumTopic) => String(id)

function open(topic: ForumTopic): void {
  if (topic.postType === 'p') openPost(topic)
  if (topic.postType === 'g') push('GraphicSolutionDetail', { postId: topic.id })
}
