import { memo } from 'react'
import type { DiscoverFeedItem } from '@/base/records'
import { isEmptyStr } from '@/base/texts'
import { PostCardHalf } from './PostCardHalf'

type DiscoverRecommendTKCellProps = { data: DiscoverFeedItem; contentClick: (item: DiscoverFeedItem) => void }

/** A newspaper issue in the discover feed. */
export const DiscoverRecommendTKCell = memo(function DiscoverRecommendTKCell({ data, contentClick }: DiscoverRecommendTKCellProps) {
  const { img, title, seriesName, likeCount } = data
  return (
    <PostCardHalf
      picture={isEmptyStr(img) ? null : img}
      title={title}
      owner={{ name: seriesName }}
      likeCount={likeCount}
      onPress={() => contentClick(data)}
    />
  )
})
