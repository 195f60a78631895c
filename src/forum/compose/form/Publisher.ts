import { makeAutoObservable } from 'mobx'
import { emitEvent } from '@/base/events'
import type { Attachment } from '@/base/records'
import type { PhotoHandler } from '@/comments/PhotoHandler'
import { DVToast } from '@/components/widget/DVToast'
import { Loading } from '@/components/widget/Loading'
import { Refusal } from '@/net/ask'
import { now } from '@/platform/clock'
import type { Draft } from './Draft'
import { ARRIVED, hasArrived, type Post } from './hasArrived'

type Publication = {
  draft: Draft
  post: Post
  /** What the busy view says. */
  busyText: string
  needsPicture?: boolean
  /** Fails when the post was not published. */
  send: (attachments: Attachment[]) => Promise<void>
}

export type Outcome = 'published' | 'withoutSomePictures' | 'failed'

const PICTURES_FAILED = '图片上传失败'

/** Sends the post of one form, once. */
export class Publisher {
  isBusy = false
  private readonly photos: PhotoHandler

  constructor(photos: PhotoHandler) {
    this.photos = photos
    makeAutoObservable<this, 'photos'>(this, { photos: false })
  }

  /** Tells the user when nothing was published. */
  async publish(publication: Publication): Promise<Outcome> {
    if (this.isBusy) return 'failed'
    this.setBusy(true)
    Loading.show(publication.busyText, { staysOnBack: true })
    const outcome = await this.run(publication).catch((failure: Error) => failure)
    Loading.hide()
    // Stays busy once the post is out: the form closes a moment later, and must not send it again.
    if (!(outcome instanceof Error)) {
      emitEvent('postPublished', { forumId: publication.post.forumId })
      return outcome
    }
    this.setBusy(false)
    DVToast.toast(outcome.message || '请求失败')
    return 'failed'
  }

  private async run({ draft, post, needsPicture, send }: Publication): Promise<Outcome> {
    const { pictures, sent } = draft
    const form = JSON.stringify([post, pictures])
    if (sent && (await hasArrived(sent))) {
      if (sent.form !== form) {
        draft.setSent(null)
        throw new Error(ARRIVED)
      }
      draft.markPublished()
      return 'published'
    }
    const attachments = pictures.length > 0 ? await this.photos.storeAll(pictures) : []
    if (!attachments || (needsPicture && attachments.length === 0)) throw new Error(PICTURES_FAILED)
    draft.setSent({ post, attachments, form, at: now() })
    try {
      await send(attachments)
    } catch (failure) {
      if (failure instanceof Refusal) draft.setSent(null)
      throw failure
    }
    draft.markPublished()
    return attachments.length < pictures.length ? 'withoutSomePictures' : 'published'
  }

  private setBusy(isBusy: boolean): void {
    this.isBusy = isBusy
  }
}

export const tellMissingPictures = (): void => DVToast.toast(PICTURES_FAILED)
