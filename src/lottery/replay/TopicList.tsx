import { observer } from 'mobx-react-lite'
import { useCallback, useEffect, useState } from 'react'
import { CommonString } from '@/app/base/CommonString'
import { addEventListener } from '@/app/base/events'
import { useTapLimit } from '@/app/base/limitTaps'
import { push } from '@/app/navigation'
import { userStore } from '@/app/UserStore'
import { AlertDialog, type AlertViewData } from '@/components/widget/AlertDialog'
import { DVToast } from '@/components/widget/DVToast'
import { EmptyTipsView } from '@/components/widget/EmptyTipsView'
import { generalIcons } from '@/components/widget/icons'
import { MasonryColumns } from '@/components/widget/MasonryColumns'
import { ExpertForumListItem } from '@/expertforum/ExpertForumListItem'
import type { ForumTopic } from '@/expertforum/topics'
import { ListFooter } from './ListFooter'
import type { ReplayTopics } from './ReplayTopics'

type TopicListProps = {
  topics: ReplayTopics
  gameType: number
  /** Runs before a post opens over the screen. */
  onLeave: () => void
}

/** What the forum says about one lottery. */
export const TopicList = observer(function TopicList({ topics, gameType, onLeave }: TopicListProps) {
  const [authorToDrop, setAuthorToDrop] = useState('')
  const openTopic = useTapLimit((topic: ForumTopic) => {
    onLeave()
    open(topic)
  })
  useEffect(() => {
    const subscription = addEventListener('DETAIL_NOTE_STATUS_CHANGES', ({ postUserId, isFollow }) =>
      topics.setFollow(postUserId, isFollow),
    )
    return () => subscription.remove()
  }, [topics])

  const renderTopic = useCallback(
    ({ item }: { item: ForumTopic }) => {
      const toggleFollow = ({ postUserId = '', isFollow }: ForumTopic) =>
        isFollow === 'y' ? setAuthorToDrop(postUserId) : follow(topics, postUserId)
      return <ExpertForumListItem data={item} onGalleryClick={openTopic} onFocus={toggleFollow} />
    },
    [topics, openTopic],
  )

  const { posts, isLoadingMore, hasMore } = topics
  return (
    <>
      {posts.length === 0 && !isLoadingMore ? (
        <EmptyTipsView icon={generalIcons('mine_staremptyt')} tips="暂无数据～" />
      ) : (
        <MasonryColumns
          data={posts}
          keyExtractor={topicKey}
          renderItem={renderTopic}
          numColumns={1}
          scrollEnabled={false}
          onEndReached={() => void topics.loadMoreTopics(gameType)}
          onEndReachedThreshold={0.2}
        />
      )}
      <ListFooter isLoadingMore={isLoadingMore} isComplete={!hasMore && posts.length > 0} />
      <AlertDialog
        visible={authorToDrop !== ''}
        viewData={unfollowQuestion}
        onClose={() => setAuthorToDrop('')}
        onConfirm={() => {
          setAuthorToDrop('')
          unfollow(topics, authorToDrop)
        }}
      />
    </>
  )
})

const unfollowQuestion: AlertViewData = { type: 2 }
const topicKey = ({ id }: ForumTopic) => String(id)

function open({ id, postType, postUserId }: ForumTopic): void {
  if (postType === 'p') push('BBSUserPublicDetail', { postId: id, postUserId })
  if (postType === 'g') push('GraphicSolutionDetail', { postId: id })
}

function follow(topics: ReplayTopics, userId: string): void {
  void userStore.userRelationshipAction(userId, (ok) => {
    if (!ok) return
    topics.setFollow(userId, 'y')
    DVToast.toast(CommonString.FocusOk)
  })
}

function unfollow(topics: ReplayTopics, userId: string): void {
  void userStore.delUserRelationshipAction(userId, (ok) => {
    if (!ok) return
    topics.setFollow(userId, 'n')
    DVToast.toast(CommonString.FocusCancel)
  })
}
