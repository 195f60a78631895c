import { toInstant } from '@/base/dates'
import type { Attachment, Count, ForumPost } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'

export type BeautyCategory = { seriesCode: string; seriesName: string }

/** A forum of the gallery, as the service names it. */
export type BeautyForum = { forumId: Count; forumName: string }

/** A post as the service sends it, with what its card shows. */
export type BeautyPost = ForumPost & {
  id: string
  imgPath: string
  categoryName: string
  img?: unknown
  coverImage?: string
  name?: string
  seriesName?: string
  serialName?: string
}

export const categoryOf = ({ forumId, forumName }: BeautyForum): BeautyCategory => ({ seriesCode: String(forumId), seriesName: forumName })

const pathOf = (picture: unknown): string => {
  const path = typeof picture === 'string' ? picture : (picture as Partial<Attachment> | null | undefined)?.url
  return typeof path === 'string' ? path : ''
}

const pathsOf = (pictures: unknown): string[] => (Array.isArray(pictures) ? pictures.map(pathOf).filter(Boolean) : [])

const timeOf = ({ postTime }: ForumPost): number => toInstant(postTime ?? 0) || 0

/** Newest first. What a record says itself holds. */
export const beautyPostsOf = (data: unknown, categoryName: string): BeautyPost[] =>
  recordsOf<ForumPost>(data, 'postId', 'title')
    .sort((a, b) => timeOf(b) - timeOf(a))
    .map((post) => ({
      imgPath: pathsOf(post.attachments)[0] ?? '',
      categoryName,
      ...post,
      id: String(post.postId),
      title: post.title ?? '',
      likeCount: post.likeCount ?? 0,
    }))

/** Those with the keyword in their title, in capitals or not. */
export function postsTitled(posts: BeautyPost[], keyword: string): BeautyPost[] {
  const wanted = keyword.trim().toLowerCase()
  return wanted ? posts.filter(({ title }) => title?.toLowerCase().includes(wanted)) : posts
}

/** The paths of a post's pictures. Some lists have them as records, others as texts. */
export function picturesOf({ attachments, img }: Partial<ForumPost> & { img?: unknown }): string[] {
  const attached = pathsOf(attachments)
  return attached.length > 0 ? attached : pathsOf(img)
}

/** What the card shows of a post. */
export const cardOf = ({ img, imgPath, coverImage, title, name, nickname, ...post }: BeautyPost) => ({
  picture: pathsOf(img)[0] || imgPath || coverImage || undefined,
  title: title || name || nickname,
  owner: { name: post.categoryName || post.seriesName || post.serialName },
  likeCount: post.likeCount,
})
