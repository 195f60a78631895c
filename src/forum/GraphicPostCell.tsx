import { memo, useMemo } from 'react'
import { formatTimestamp } from '@/base/dates'
import { useTapLimit } from '@/base/limitTaps'
import type { Count, ForumPost, TitledSolution } from '@/base/records'
import { prepareGraphicTitleViewProps } from '@/graphic/solutionSelectors'
import { GraphicItemTitleView } from './GraphicItemTitleView'
import { CONTENT_WIDTH, PostCard } from './PostCard'

/** A graphic solution as a user's lists have it. */
export type ListedSolution = TitledSolution &
  Pick<ForumPost, 'attachments' | 'isFollow' | 'iconType' | 'postGametypeRef'> & {
    totalLikeCount?: Count
    totalFavoriteCount?: Count
    replyCount?: Count
  }

type GraphicPostCellProps = {
  cellModel: ListedSolution
  contentClick: (solution: ListedSolution) => void
  followClick?: (solution: ListedSolution) => void
}

/** The same card as `ForumPostCell` for a graphic solution: named after its newspaper, with counters of its own. */
export const GraphicPostCell = memo(function GraphicPostCell({ cellModel, contentClick, followClick }: GraphicPostCellProps) {
  const { postTime, isFollow, totalLikeCount, replyCount, totalFavoriteCount } = cellModel
  const open = useTapLimit(() => contentClick(cellModel), 2000)
  const canFollow = followClick && isFollow !== 'y'
  const title = useMemo(() => prepareGraphicTitleViewProps(cellModel), [cellModel])
  return (
    <PostCard
      post={{ ...cellModel, likeCount: totalLikeCount, threadCount: replyCount, favoriteCount: totalFavoriteCount }}
      title={<GraphicItemTitleView sendData={title} viewWidth={CONTENT_WIDTH} />}
      time={formatTimestamp(postTime)}
      onPress={open}
      onFollow={canFollow ? () => followClick(cellModel) : undefined}
    />
  )
})
