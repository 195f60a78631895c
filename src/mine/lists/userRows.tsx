import { useState } from 'react'
import type { RelationshipRecord } from '@/people/FollowFansStore'
import { FollowPill } from '@/people/FollowPill'
import { PersonCard } from '@/people/PersonCard'
import { type Followed, useFollowChanges } from '@/people/useFollowChanges'
import type { RowKind } from './ListSource'

/** Follows somebody, or asks whether to end it. */
export type PressFollow = (person: Followed) => void

/** People whom the user follows. Whoever is followed no more stays until the next load, to be followed again. */
export const userRows = (pressFollow: PressFollow): RowKind<RelationshipRecord> => ({
  numColumns: 1,
  idOf: ({ targetUserId }) => String(targetUserId),
  draw: (row) => <FollowedPerson person={row} pressFollow={pressFollow} />,
})

function FollowedPerson({ person, pressFollow }: { person: RelationshipRecord; pressFollow: PressFollow }) {
  const { targetUserNickname: nickname, targetUserAvatar: avatar, targetUserVipLevel: vipLevel, targetUserMemo } = person
  const userId = String(person.targetUserId)
  const [isFollowed, setFollowed] = useState(['1', '2'].includes(String(person.relationFlag)))
  useFollowChanges((changed) => changed.userId === userId && setFollowed(changed.isFollowed))
  return (
    <PersonCard person={{ userId, nickname, avatar, vipLevel }} text={targetUserMemo}>
      <FollowPill isFollowed={isFollowed} onPress={() => pressFollow({ userId, isFollowed })} />
    </PersonCard>
  )
}
