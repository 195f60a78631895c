import { makeAutoObservable } from 'mobx'
import { userStore } from '@/app/UserStore'
import { toInstant } from '@/base/dates'
import { emitEvent } from '@/base/events'
import type { Attachment, ForumPost } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import type { PhotoHandler, PickedPhoto } from '@/comments/PhotoHandler'
import { DVToast } from '@/components/widget/DVToast'
import { stripTags } from '@/components/widget/html'
import { Loading } from '@/components/widget/Loading'
import type { ContestPick } from '@/forum/compose/contest/types'
import { gameNameOf } from '@/forum/gameNameOf'
import { askRows, Refusal } from '@/net/ask'
import { now } from '@/platform/clock'

export type Post = {
  forumId: string
  /** The code of its lottery. */
  postGametypeRef: string | undefined
  title: string
  postContent: string
  /** Its entry to the contest. */
  predictions?: ContestPick[]
}

type Sent = {
  post: Post
  attachments: Attachment[]
  /** All that stood in the form. */
  form: string
  at: number
}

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

/** One field of all entries, as a text to compare. */
const join = (entries: unknown, field: 'url' | 'predict'): string =>
  String(recordsOf<Partial<Record<typeof field, unknown>>>(entries).map((entry) => entry[field]))

/** Not every list tells the picks; those that don't still say which posts have some. */
const hasPicks = ({ postPredictions, predictFlag }: ForumPost, picks: ContestPick[]): boolean =>
  postPredictions
    ? join(postPredictions.predictionDTOList, 'predict') === join(picks, 'predict')
    : picks.length === 0 || predictFlag === 'y'

/** The user may have published the same words for another lottery, with another picture or with other picks just before. */
const isSent = (found: ForumPost, { post, attachments, at }: Sent): boolean =>
  (found.title ?? '').trim() === post.title.trim() &&
  stripTags(found.postContent) === stripTags(post.postContent) &&
  gameNameOf(found) === gameNameOf({ gameTypeCode: post.postGametypeRef }) &&
  join(found.attachments, 'url') === join(attachments, 'url') &&
  hasPicks(found, post.predictions ?? []) &&
  toInstant(found.postTime ?? 0) > at - CLOCK_MARGIN_MS

/** Sends the post of one form, once. */
export class Publisher {
  isBusy = false
  /** Broke off without an answer, so it may have arrived. */
  private uncertain: Sent | null = null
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
    if (!(outcome instanceof Error)) {
      emitEvent('postPublished', {})
      return outcome
    }
    this.setBusy(false)
    DVToast.toast(outcome.message || '请求失败')
    return 'failed'
  }

  private async run({ post, pictures, needsPicture, send }: Publication): Promise<Outcome> {
    const form = JSON.stringify([post, pictures])
    if (await this.hasArrived()) {
      const isSame = this.uncertain?.form === form
      this.uncertain = null
      if (isSame) return 'published'
      throw new Error('刚才的内容已经发布成功')
    }
    const attachments = pictures.length > 0 ? await this.photos.storeAll(pictures) : []
    if (!attachments || (needsPicture && attachments.length === 0)) throw new Error(PICTURES_FAILED)
    this.uncertain = { post, attachments, form, at: now() }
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
    const { uncertain } = this
    if (!uncertain) return false
    try {
      const query = { page: 1, size: 10, postUserId: userStore.userId, forumId: uncertain.post.forumId }
      return (await askRows<ForumPost>('bbsForumPostList', query)).some((found) => isSent(found, uncertain))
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
