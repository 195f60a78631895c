import { userStore } from '@/app/UserStore'
import { useFreshList } from '@/base/useFreshList'
import type { PagedList } from '@/base/usePagedList'
import { followFansStore, type RelationshipRecord } from '@/people/FollowFansStore'
import { isFollowing, requestFollowFlags } from '@/people/followFlags'
import type { Followed } from '@/people/useFollowChanges'
import { useLookUps } from '@/social/useLookUps'

/** How the viewer stands with somebody; nothing while that is unknown. */
export type Standing = { isFollowed: boolean; isMutual: boolean }

export type Relations = {
  list: PagedList<RelationshipRecord>
  standingOf: (person: RelationshipRecord) => Standing | undefined
  /** Turns somebody's flag. He stays in the list until it is loaded anew. */
  turn: (person: Followed) => void
}

const idOf = ({ targetUserId }: RelationshipRecord) => String(targetUserId)

/**
 * "1" whom somebody follows, "2" who follows him: the viewer, or another user. In the viewer's own lists the service's
 * flags say how he stands with each; another user's are about that user, and the viewer's own are looked up.
 */
export function useRelations(direct: '1' | '2', targetUserId: string): Relations {
  const isOwn = targetUserId === ''
  const list = useFreshList(
    `${direct} ${targetUserId || userStore.userId}`,
    (page) =>
      isOwn ? followFansStore.requestRelationship(page, direct) : followFansStore.otherRelationshipRequest(page, direct, targetUserId),
    { idOf },
  )
  const follows = useLookUps(list.items, async (people) => {
    const flags = isOwn ? [] : [...(await requestFollowFlags(people.map(idOf)))]
    return new Map(flags.map(([id, flag]) => [id, flag === 'y']))
  })

  const standingOf = (person: RelationshipRecord) => {
    const isFollowed = isOwn ? (direct === '1' ? isFollowing : isMutual)(person.relationFlag) : follows.known.get(idOf(person))
    return isFollowed === undefined ? undefined : { isFollowed, isMutual: isOwn && direct === '2' && isFollowed }
  }
  const turn = ({ userId, isFollowed }: Followed) => {
    if (!isOwn) return follows.set(userId, isFollowed)
    const [followed, left] = direct === '1' ? (['1', '0'] as const) : (['2', '1'] as const)
    list.setItems((people) =>
      people.map((person) => (idOf(person) === userId ? { ...person, relationFlag: isFollowed ? followed : left } : person)),
    )
  }
  return { list, standingOf, turn }
}

const isMutual = (flag: unknown): boolean => String(flag) === '2'
