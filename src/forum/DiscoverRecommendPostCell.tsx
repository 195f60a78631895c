import { memo } from 'react'
import { useTapLimit } from '@/base/limitTaps'
import type { DiscoverFeedItem } from '@/base/records'
import { SharedPostCard } from './SharedPostCard'

type DiscoverRecommendPostCellProps = { data: DiscoverFeedItem; contentClick: (item: DiscoverFeedItem) => void }

/** A post in the discover feed. Its heart opens the post, like the rest of the card. */
export const DiscoverRecommendPostCell = memo(function DiscoverRecommendPostCell({ data, contentClick }: DiscoverRecommendPostCellProps) {
  const open = useTapLimit(() => contentClick(data))
  const openByHeart = useTapLimit(() => contentClick(data))
  return <SharedPostCard post={data} onPress={open} onHeartPress={openByHeart} isInFeed />
})
