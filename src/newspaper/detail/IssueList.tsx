import { observer } from 'mobx-react-lite'
import { useCallback, useDeferredValue, useMemo, useRef, useState, type ReactElement, type Ref } from 'react'
import { FlatList, StyleSheet } from 'react-native'
import { useTapLimit } from '@/app/base/limitTaps'
import { PageDetailCommentsEmpty } from '@/components/widget/PageDetailCommentsEmpty'
import { RecommendedExpertsStrip } from '@/expertforum/RecommendedExpertsStrip'
import type { IssueComment } from '@/forum/comments'
import { CommentClickAction, IssueCommentCell } from '@/newspaper/IssueCommentCell'
import type { IssueTabBarHandle } from '@/newspaper/IssueTabBar'
import { RefreshControl } from '@/platform/refreshControl'
import { CommentsFooter } from './CommentsFooter'
import type { IssueDetail } from './IssueDetail'
import { DrawRow, Heading, IssueBarRow, PapersRow, PictureRow, SolutionRow, VoteRow } from './IssueRows'
import type { NewspaperImageCellHandle } from './NewspaperImageCell'
import type { IssueComments } from './useIssueComments'
import { useScrollToComments } from './useScrollToComments'

type IssueListProps = {
  detail: IssueDetail
  comments: IssueComments
  bar: Ref<IssueTabBarHandle>
  picture: Ref<NewspaperImageCellHandle>
  openFilter: () => void
  writeComment: () => void
  answer: (comment: IssueComment, reply?: IssueComment) => void
}

const fixedRows = [
  'issueBar',
  'currentLottery',
  'diagramCell',
  'animalVote',
  'hotGraphicSolution',
  'newspaper',
  'people',
  'hotComment',
] as const

type Row = { type: (typeof fixedRows)[number] | 'empty' } | { type: 'comment'; comment: IssueComment }

const ROWS_TO_PICTURE = fixedRows.indexOf('diagramCell') + 1
const REFRESH_PAUSE_MS = 500
const WRITE_PAUSE_MS = 2000

/** All about one issue, its comments last. */
export const IssueList = observer(function IssueList(props: IssueListProps) {
  const { detail, comments, bar, picture, openFilter, writeComment, answer } = props
  const { items, status, hasMore, isLoadingMore, loadMore } = comments.list
  const list = useRef<FlatList<Row>>(null)
  const scrolling = useScrollToComments(list, detail, fixedRows.indexOf('hotComment'), status === 'ready')
  const [isRefreshing, refresh] = useRefresh(detail, comments)
  const writeFirst = useTapLimit(writeComment, WRITE_PAUSE_MS)

  // Made once: each row follows the issue by itself, so that comments and flags don't redraw the picture.
  const elements = useMemo<Record<Exclude<Row['type'], 'comment'>, ReactElement>>(
    () => ({
      issueBar: <IssueBarRow detail={detail} bar={bar} onOpenMore={openFilter} />,
      currentLottery: <DrawRow detail={detail} />,
      diagramCell: <PictureRow detail={detail} cell={picture} />,
      animalVote: <VoteRow detail={detail} />,
      hotGraphicSolution: <SolutionRow detail={detail} />,
      newspaper: <PapersRow detail={detail} />,
      people: (
        <>
          <Heading text="推荐大牛" />
          <RecommendedExpertsStrip />
        </>
      ),
      hotComment: <Heading text="热门评论" />,
      empty: <PageDetailCommentsEmpty onCommentPress={writeFirst} />,
    }),
    [detail, bar, picture, openFilter, writeFirst],
  )

  const { like, loadThread } = comments
  const pressComment = useCallback(
    (comment: IssueComment, action: CommentClickAction) => {
      if (action === CommentClickAction.likeAction) like(comment)
      else if (action === CommentClickAction.replyAction) answer(comment)
      else loadThread(comment.postId, comment.childrenSize)
    },
    [like, loadThread, answer],
  )
  const pressReply = useCallback(
    (comment: IssueComment, reply: IssueComment, action: CommentClickAction) => {
      if (action === CommentClickAction.likeAction) like(reply)
      else answer(comment, reply)
    },
    [like, answer],
  )

  // The picture comes first: what lies below it waits until it has been drawn.
  const isComplete = useDeferredValue(true, false)
  const hasNoComments = !detail.issue.issueId || (status === 'ready' && items.length === 0)
  const areComing = status === 'loading' && !hasNoComments && !detail.hasNoIssueList
  const rows: Row[] = [
    ...fixedRows.map((type) => ({ type })),
    ...(hasNoComments ? [{ type: 'empty' as const }] : items.map((comment) => ({ type: 'comment' as const, comment }))),
  ]

  return (
    <FlatList
      ref={list}
      data={isComplete ? rows : rows.slice(0, ROWS_TO_PICTURE)}
      keyExtractor={(row, index) => (row.type === 'comment' ? (row.comment.postId ?? String(index)) : row.type)}
      renderItem={({ item }) =>
        item.type === 'comment' ? (
          <IssueCommentCell cellModel={item.comment} focusClick={pressComment} replyItemAction={pressReply} />
        ) : (
          elements[item.type]
        )
      }
      initialNumToRender={10}
      maxToRenderPerBatch={10}
      windowSize={21}
      onEndReachedThreshold={0.2}
      onEndReached={loadMore}
      {...scrolling}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
      ListFooterComponent={
        <CommentsFooter
          isLoading={isLoadingMore || areComing}
          hasFailed={status === 'failed'}
          hasMore={hasMore}
          onRetry={comments.list.refresh}
        />
      }
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={styles.list}
    />
  )
})

function useRefresh(detail: IssueDetail, { list }: IssueComments): [isRefreshing: boolean, refresh: () => void] {
  const [isRefreshing, setRefreshing] = useState(false)
  const refresh = () => {
    setRefreshing(true)
    setTimeout(() => {
      list.refresh()
      void detail.loadSolution()
      setRefreshing(false)
    }, REFRESH_PAUSE_MS)
  }
  return [isRefreshing, refresh]
}

const styles = StyleSheet.create({ list: { flex: 1 } })
