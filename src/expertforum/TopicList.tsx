import { useCallback, useState } from 'react'
import { push } from '@/app/navigation'
import { useNextScreens } from '@/app/useNextScreens'
import { CommonString } from '@/base/CommonString'
import { useTapLimit } from '@/base/limitTaps'
import { AlertDialog, type AlertViewData } from '@/components/widget/AlertDialog'
import { DVToast } from '@/components/widget/DVToast'
import { PagedCardsView } from '@/components/widget/PagedListView'
import { openPost } from '@/forum/openPost'
import { ExpertForumGraphicItem } from './ExpertForumGraphicItem'
import { ExpertForumListItem } from './ExpertForumListItem'
import { NothingHere } from './NothingHere'
import type { ForumTopic } from './topics'
import type { TopicFeed } from './useTopicRows'

type TopicListProps = {
  feed: TopicFeed
  /** Rows are drawn as graphic solutions. */
  hasSolutions?: boolean
  /** A press on 已关注 asks whether to follow no more; without, it does nothing. */
  canUnfollow?: boolean
  /** Runs before a topic opens over the screen. */
  onLeave?: () => void
}

/** The rows of a feed of topics, inside a `TrackedScrollView`. */
export function TopicList({ feed, hasSolutions = false, canUnfollow = false, onLeave }: TopicListProps) {
  const [topicToDrop, setTopicToDrop] = useState<ForumTopic | null>(null)
  const openTopic = useTapLimit((topic: ForumTopic) => {
    onLeave?.()
    open(topic)
  })
  const { toggleAuthor, status } = feed
  useNextScreens(status === 'ready' && ['BBSUserPublicDetail'])
  const toggle = useCallback(
    async (topic: ForumTopic) => {
      const flag = await toggleAuthor(topic)
      if (flag) DVToast.toast(flag === 'y' ? CommonString.FocusOk : CommonString.FocusCancel)
    },
    [toggleAuthor],
  )
  const pressFollow = useCallback(
    (topic: ForumTopic) => {
      if (topic.isFollow !== 'y') void toggle(topic)
      else if (canUnfollow) setTopicToDrop(topic)
    },
    [toggle, canUnfollow],
  )
  const renderTopic = useCallback(
    ({ item }: { item: ForumTopic }) => {
      const Row = hasSolutions ? ExpertForumGraphicItem : ExpertForumListItem
      return <Row data={item} onGalleryClick={openTopic} onFocus={pressFollow} />
    },
    [hasSolutions, openTopic, pressFollow],
  )

  return (
    <>
      <PagedCardsView
        list={feed}
        empty={<NothingHere text="暂无数据" />}
        keyExtractor={topicKey}
        renderItem={renderTopic}
        numColumns={1}
        scrollEnabled={false}
      />
      <AlertDialog
        visible={topicToDrop !== null}
        viewData={unfollowQuestion}
        onClose={() => setTopicToDrop(null)}
        onConfirm={() => {
          setTopicToDrop(null)
          if (topicToDrop) void toggle(topicToDrop)
        }}
      />
    </>
  )
}

const unfollowQuestion: AlertViewData = { type: 2 }
const topicKey = ({ id }: ForumTopic) => String(id)

function open(topic: ForumTopic): void {
  if (topic.postType === 'p') openPost(topic)
  if (topic.postType === 'g') push('GraphicSolutionDetail', { postId: topic.id })
}
