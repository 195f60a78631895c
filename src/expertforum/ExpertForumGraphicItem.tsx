import { memo } from 'react'
import { PostCard } from '@/forum/PostCard'
import { cardPropsOf, type TopicCardProps } from './ExpertForumListItem'

/** One graphic solution of the expert forum. Its pictures open with it, not by themselves. */
export const ExpertForumGraphicItem = memo(function ExpertForumGraphicItem(props: TopicCardProps) {
  return <PostCard {...cardPropsOf(props)} hasStillPictures />
})
