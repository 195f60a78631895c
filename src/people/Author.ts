import { makeAutoObservable, reaction } from 'mobx'
import { toggleFollow } from '@/app/toggles'
import { userStore } from '@/app/UserStore'
import { zozozuvArticleDetailStore } from '@/app/ZozozuvArticleDetailStore'
import { addEventListener, emitEvent, EVENT_TYPES } from '@/base/events'
import { latest } from '@/base/latest'
import type { RelationFlag, UserInfo } from '@/base/records'
import { DVToast } from '@/components/widget/DVToast'

/** The key of this month's popularity ranking. */
const POPULARITY = '6'
const NO_RANK = '-1'

/** Who wrote what is read: how he stands with others, and with the reader. */
export class Author {
  userId = ''
  /** Null until it is known, like the relation. */
  profile: Partial<UserInfo> | null = null
  relationFlag: RelationFlag | null = null
  /** His place in the popularity ranking: empty until it is known. */
  rank = ''

  private readonly people = latest()
  private readonly relations = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  get isFollowed(): boolean {
    return this.relationFlag === '1' || this.relationFlag === '2'
  }

  get isReader(): boolean {
    return userStore.isLogin && this.userId === userStore.userId
  }

  async load(userId: string, hasRank = true): Promise<void> {
    if (!userId || userId === this.userId) return
    const isCurrent = this.people.next()
    this.change({ userId, profile: null, relationFlag: null, rank: '' })
    void this.loadRelation()
    void zozozuvArticleDetailStore
      .requestOtherUserInfoData(userId)
      .then((profile) => isCurrent() && this.change({ profile: profile ?? {} }))
    if (!hasRank) return
    const rankings = await zozozuvArticleDetailStore.rankingInfoRequest([POPULARITY], userId)
    if (isCurrent()) this.change({ rank: String(rankings?.[POPULARITY]?.position || NO_RANK) })
  }

  /** Follows what the reader does elsewhere, and who he is. Gives the way to stop. */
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

  /** Guests follow nobody. */
  private async loadRelation(): Promise<void> {
    const isCurrent = this.relations.next()
    const answer =
      this.userId && userStore.isLogin && !this.isReader ? await zozozuvArticleDetailStore.requestRelationship(this.userId) : null
    const flag = String(answer?.relationFlag)
    if (isCurrent()) this.change({ relationFlag: flag === '1' || flag === '2' ? flag : '0' })
  }

  async toggleFollow(): Promise<void> {
    const { userId } = this
    const isFollow = await toggleFollow(userId, this.isFollowed ? 'y' : 'n')
    if (!isFollow) return
    emitEvent(EVENT_TYPES.DETAIL_NOTE_STATUS_CHANGES, { postUserId: userId, isFollow })
    this.hear({ postUserId: userId, isFollow })
    DVToast.toast(isFollow === 'y' ? '关注成功' : '取消关注成功')
  }

  /** The reader has followed somebody, here or elsewhere. What is still on its way is older. */
  private hear({ postUserId, isFollow }: { postUserId: string; isFollow: 'y' | 'n' }): void {
    if (postUserId !== this.userId) return
    this.relations.next()
    this.change({ relationFlag: isFollow === 'y' ? '1' : '0' })
  }

  private change(changes: Partial<Pick<Author, 'userId' | 'profile' | 'relationFlag' | 'rank'>>): void {
    Object.assign(this, changes)
  }
}
