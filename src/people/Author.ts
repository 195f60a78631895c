import { makeAutoObservable, reaction } from 'mobx'
import { turnOver } from '@/app/toggles'
import { userStore } from '@/app/UserStore'
import { zozozuvArticleDetailStore } from '@/app/ZozozuvArticleDetailStore'
import { addEventListener, type EventPayloads } from '@/base/events'
import { latest } from '@/base/latest'
import type { RelationFlag, UserInfo } from '@/base/records'
import { DVToast } from '@/components/widget/DVToast'
import { dataOf, Refusal } from '@/net/ask'
import { requestWoithParamStr } from '@/net/client'
import { now } from '@/platform/clock'
import { isFollowing } from './followFlags'

/** The key of this month's popularity ranking. */
const POPULARITY = '6'
const NO_RANK = '-1'
/** A page takes about so long to open. */
const PATIENCE_MS = 400

/** Somebody on a page of his own, or under what he wrote: how he stands with others, and with the reader. */
export class Author {
  userId = ''
  /** Null until it is known, like the relation. */
  profile: Partial<UserInfo> | null = null
  /** Why the profile did not come. A `Refusal` has been told; anything else means that there was no answer. */
  failure: unknown = null
  relationFlag: RelationFlag | null = null
  /** His place in the popularity ranking: empty until it is known. */
  rank = ''
  /** It came when the reader was reading already. */
  isRankLate = false

  private readonly people = latest()
  private readonly relations = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  get isFollowed(): boolean {
    return isFollowing(this.relationFlag)
  }

  get isReader(): boolean {
    return userStore.isLogin && this.userId === userStore.userId
  }

  /** Loads nobody twice, but for a profile that did not come. */
  async load(userId: string, hasRank = true): Promise<void> {
    if (!userId || (userId === this.userId && !this.failure)) return
    const isCurrent = this.people.next()
    this.change({ userId, profile: null, failure: null, relationFlag: null, rank: '' })
    void this.loadRelation()
    void this.loadProfile(isCurrent)
    if (!hasRank) return
    const asked = now()
    const rankings = await zozozuvArticleDetailStore.rankingInfoRequest([POPULARITY], userId)
    if (isCurrent()) this.change({ rank: String(rankings?.[POPULARITY]?.position || NO_RANK), isRankLate: now() - asked > PATIENCE_MS })
  }

  /** Hears whom the reader follows, here or elsewhere, and who he is. Gives the way to stop. */
  watch(): () => void {
    const follows = addEventListener('DETAIL_NOTE_STATUS_CHANGES', this.hear)
    const stopWatching = reaction(
      () => userStore.userId,
      () => void this.loadRelation(),
    )
    return () => {
      follows.remove()
      stopWatching()
    }
  }

  private async loadProfile(isCurrent: () => boolean): Promise<void> {
    try {
      const profile = dataOf<Partial<UserInfo> | undefined>(await requestWoithParamStr('getOtherUserinfo', this.userId)) ?? {}
      if (isCurrent()) this.change({ profile })
    } catch (failure) {
      if (!isCurrent()) return
      this.change({ failure })
      if (failure instanceof Refusal) DVToast.toast(failure.message)
    }
  }

  /** Guests follow nobody. */
  private async loadRelation(): Promise<void> {
    const isCurrent = this.relations.next()
    const answer =
      this.userId && userStore.isLogin && !this.isReader ? await zozozuvArticleDetailStore.requestRelationship(this.userId) : null
    const flag = String(answer?.relationFlag)
    if (isCurrent()) this.change({ relationFlag: flag === '1' || flag === '2' ? flag : '0' })
  }

  /** What is still on its way is older. */
  private hear({ postUserId, isFollow }: EventPayloads['DETAIL_NOTE_STATUS_CHANGES']): void {
    if (postUserId !== String(this.userId)) return
    this.relations.next()
    const { profile, isFollowed } = this
    if (profile && isFollowed !== (isFollow === 'y')) {
      const { count } = turnOver({ flag: isFollowed ? 'y' : 'n', count: profile.fansCount })
      this.change({ profile: { ...profile, fansCount: count } })
    }
    this.change({ relationFlag: isFollow === 'y' ? '1' : '0' })
  }

  private change(changes: Partial<Pick<Author, 'userId' | 'profile' | 'failure' | 'relationFlag' | 'rank' | 'isRankLate'>>): void {
    Object.assign(this, changes)
  }
}
