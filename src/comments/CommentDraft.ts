import { makeAutoObservable } from 'mobx'
import { userStore } from '@/app/UserStore'
import type { PickedPhoto } from './PhotoHandler'

/** What somebody is about to say. */
export class CommentDraft {
  text = ''
  photo: PickedPhoto | null = null
  /** On its way to the service. */
  isSending = false

  constructor() {
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  setText(text: string): void {
    this.text = text
  }

  setPhoto(photo: PickedPhoto | null): void {
    this.photo = photo
  }

  setSending(isSending: boolean): void {
    this.isSending = isSending
  }

  clear(): void {
    this.text = ''
    this.photo = null
  }
}

const drafts = new Map<string, CommentDraft>()

/** The user's own draft on a thing. It waits until it is sent, whatever screens come and go meanwhile. */
export function findDraft(subject: string): CommentDraft {
  const key = `${userStore.userId} ${subject}`
  const draft = drafts.get(key) ?? new CommentDraft()
  drafts.set(key, draft)
  return draft
}
