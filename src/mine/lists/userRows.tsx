import { useState } from 'react'
import type { RelationshipRecord } from '@/people/FollowFansStore'
import { FollowPill } from '@/people/FollowPill'
import { PersonCard } from '@/people/PersonCard'
import { useFollowing } from '@/people/useFollowing'
import type { RowKind } from './ListSource'

/** People whom the user follows. Whoever is followed no more stays until the next load, to be followed again. */
export const userRows: RowKind<RelationshipRecord> = {
  numColumns: 1,
  idOf: ({ targetUserId }) => String(targetUserId),
  draw: (row) => <FollowedPerson person={row} />,
}

function FollowedPerson({ person }: { person: RelationshipRecord }) {
  const { targetUserNickname: nickname, targetUserAvatar: avatar, targetUserVipLevel: vipLevel, targetUserMemo } = person
  const userId = String(person.targetUserId)
  const [isFollowed, setFollowed] = useState(['1', '2'].includes(String(person.relationFlag)))
  const { pressFollow, unfollowDialog } = useFollowing((changed) => changed.userId === userId && setFollowed(changed.isFollowed))
  return (
    <PersonCard person={{ userId, nickname, avatar, vipLevel }} text={targetUserMemo}>
      <FollowPill isFollowed={isFollowed} onPress={() => pressFollow({ userId, isFollowed })} />
      {unfollowDialog}
    </PersonCard>
  )
}
