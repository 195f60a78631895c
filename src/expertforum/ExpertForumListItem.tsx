import { memo } from 'react'
import { PostCard } from '@/forum/PostCard'
import { shownTime, type ForumTopic } from './topics'

export type TopicCardProps = {
  data: ForumTopic
  onGalleryClick?: (topic: ForumTopic, kind: 'expertForum') => void
  /** A press on the follow button. */
  onFocus?: (topic: ForumTopic) => void
  /** In place of the author's page. */
  onHeadClick?: (userId: string) => void
  /** In place of the card's own picture viewer. */
  onImageClick?: (topic: ForumTopic, kind: 'expertForum', position: number) => void
}

/** What a row hands to the card that all posts share. */
export const cardPropsOf = ({ data, onGalleryClick, onFocus, onHeadClick, onImageClick }: TopicCardProps) => ({
  post: data,
  time: shownTime(data.postTime),
  onPress: () => onGalleryClick?.(data, 'expertForum'),
  onFollow: onFocus && (() => onFocus(data)),
  onAuthorPress: onHeadClick && (() => onHeadClick(data.postUserId ?? '')),
  onPicturePress: onImageClick && ((position: number) => onImageClick(data, 'expertForum', position)),
})

/** One topic of the expert forum. */
export const ExpertForumListItem = memo(function ExpertForumListItem(props: TopicCardProps) {
  return <PostCard {...cardPropsOf(props)} />
})
