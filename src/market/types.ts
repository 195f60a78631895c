import type { Attachment, Flag } from '@/app/base/records'

/** A forum post as its composer sends it. */
export type NewPost = {
  forumId: string
  hasAttachment: Flag
  /** The code of its lottery. */
  postGametypeRef?: string
  title: string
  /** HTML. */
  postContent: string
  attachments: Attachment[]
  predictFlag: Flag
}
