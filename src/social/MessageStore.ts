import { makeAutoObservable } from 'mobx'
import { toInstant, type Time } from '@/base/dates'
import type { Attachment } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import { textOf } from '@/base/texts'
import type { Page } from '@/base/usePagedList'
import { askPage } from '@/net/ask'

/** What the site invites to. The services have two names for most of its fields. */
export type ActivityRecord = {
  activityId: string
  activityName: string
  imgPath: string
  url: string
  createTime: Time
}

type SentActivity = Partial<Record<'activityId' | 'id' | 'activityName' | 'title' | 'imgPath' | 'siteLogo' | 'url', string>> & {
  createTime?: Time
  msgTime?: Time
  msgObj?: { url?: string } | null
}

/** Somebody likes or keeps something of the user's. */
export type ReactionMessage = {
  msgId?: string
  title?: string
  msgTime?: Time
  msgObj?: { userId?: string; nickname?: string; img?: string; attachments?: Attachment[] }
}

const readActivity = (sent: SentActivity): ActivityRecord => ({
  activityId: textOf(sent.activityId) || textOf(sent.id),
  activityName: textOf(sent.activityName) || textOf(sent.title),
  imgPath: textOf(sent.imgPath) || textOf(sent.siteLogo),
  url: textOf(sent.url) || textOf(sent.msgObj?.url),
  createTime: [sent.createTime, sent.msgTime].find((time) => time && !Number.isNaN(toInstant(time))) ?? '',
})

const REACTIONS = 10
const ACTIVITIES = 20

/** The pages of the message centre. */
export class MessageStore {
  /** No service counts what is unread: whoever fills this brings the badges. */
  unread: { unreadFavorate?: number; newFollow?: number; comment?: number } = {}

  constructor() {
    makeAutoObservable(this, {}, { deep: false })
  }

  favoritesAndLikesRequest(page: number): Promise<Page<ReactionMessage>> {
    return askPage('favoritesAndLikesRequest', { page, size: REACTIONS })
  }

  async getUserActivityRequest(page: number): Promise<Page<ActivityRecord>> {
    const { rows, total } = await askPage<SentActivity>('getUserActivityRequest', { page, size: ACTIVITIES })
    return { rows: recordsOf<SentActivity>(rows).map(readActivity), delivered: rows.length, total }
  }
}

export const messageStore = new MessageStore()
