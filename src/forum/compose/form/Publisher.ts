import { makeAutoObservable } from 'mobx'
import { userStore } from '@/app/UserStore'
import { toInstant } from '@/base/dates'
import type { Attachment, ForumPost } from '@/base/records'
import type { PhotoHandler, PickedPhoto } from '@/comments/PhotoHandler'
import { DVToast } from '@/components/widget/DVToast'
import { stripTags } from '@/components/widget/html'
import { Loading } from '@/components/widget/Loading'
import { askRows, Refusal } from '@/net/ask'
import { now } from '@/platform/clock'

export type Post = { forumId: string; title: string; postContent: string }

type Publication = {
  post: Post
  pictures: PickedPhoto[]
  /** What the busy view says. */
  busyText: string
  needsPicture?: boolean
  /** Fails when the post was not published. */
  send: (attachments: Attachment[]) => Promise<void>
}

export type Outcome = 'published' | 'withoutSomePictures' | 'failed'

const PICTURES_FAILED = '图片上传失败'
/** Clocks of phone and service may differ. */
const CLOCK_MARGIN_MS = 10 * 60 * 1000

/** Sends the post of one form, once. */
export class Publisher {
  isBusy = false
  /** Broke off without an answer, so it may have arrived. */
  private uncertain: (Post & { at: number }) | null = null
  private readonly photos: PhotoHandler

  constructor(photos: PhotoHandler) {
    this.photos = photos
    makeAutoObservable<this, 'uncertain' | 'photos'>(this, { uncertain: false, photos: false })
  }

  /** Tells the user when nothing was published. */
  async publish(publication: Publication): Promise<Outcome> {
    if (this.isBusy) return 'failed'
    this.setBusy(true)
    Loading.show(publication.busyText)
    const outcome = await this.run(publication).catch((failure: Error) => failure)
    Loading.hide()
    // Stays busy once the post is out: the form closes a moment later, and must not send it again.
    if (!(outcome instanceof Error)) return outcome
    this.setBusy(false)
    DVToast.toast(outcome.message || '请求失败')
    return 'failed'
  }

  private async run({ post, pictures, needsPicture, send }: Publication): Promise<Outcome> {
    if (await this.hasArrived()) {
      const isSame = this.uncertain?.title === post.title && this.uncertain.postContent === post.postContent
      this.uncertain = null
      if (isSame) return 'published'
      throw new Error('刚才的内容已经发布成功')
    }
    const attachments = pictures.length > 0 ? await this.photos.storeAll(pictures) : []
    if (!attachments || (needsPicture && attachments.length === 0)) throw new Error(PICTURES_FAILED)
    this.uncertain = { ...post, at: now() }
    try {
      await send(attachments)
    } catch (failure) {
      if (failure instanceof Refusal) this.uncertain = null
      throw failure
    }
    this.uncertain = null
    return attachments.length < pictures.length ? 'withoutSomePictures' : 'published'
  }

  /** Looks among the user's newest posts. When that fails too, nothing is sent. */
  private async hasArrived(): Promise<boolean> {
    if (!this.uncertain) return false
    const { forumId, title, postContent, at } = this.uncertain
    try {
      const posts = await askRows<ForumPost>('bbsForumPostList', { page: 1, size: 10, postUserId: userStore.userId, forumId })
      return posts.some(
        (post) =>
          (post.title ?? '').trim() === title.trim() &&
          stripTags(post.postContent) === stripTags(postContent) &&
          toInstant(post.postTime ?? 0) > at - CLOCK_MARGIN_MS,
      )
    } catch (failure) {
      if (failure instanceof Refusal) return false
      throw failure
    }
  }

  private setBusy(isBusy: boolean): void {
    this.isBusy = isBusy
  }
}

export const tellMissingPictures = (): void => DVToast.toast(PICTURES_FAILED)
