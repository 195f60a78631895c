import { memo } from 'react'
import type { DiscoverFeedItem } from '@/base/records'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { SharedPostCard } from './SharedPostCard'

type DiscoverRecommendPostCellProps = { data: DiscoverFeedItem; contentClick: (item: DiscoverFeedItem) => void }

/** A post in the discover feed. Its heart opens the post, like the rest of the card. */
export const DiscoverRecommendPostCell = memo(function DiscoverRecommendPostCell({ data, contentClick }: DiscoverRecommendPostCellProps) {
  const open = usePreventDoubleClick(() => contentClick(data))
  const openByHeart = usePreventDoubleClick(() => contentClick(data))
  return <SharedPostCard post={data} onPress={open} onHeartPress={openByHeart} isInFeed />
})
