import { memo } from 'react'
import { FollowPerson } from './FollowPerson'
import { RankCard } from './RankCard'
import { kindOf, labelOf, type RankingEntry, type RankSelection } from './rankings'
import type { ShownFollows } from './ShownFollows'

type RankRowProps = { entry: RankingEntry; place: number; selection: RankSelection; follows: ShownFollows }

export const RankRow = memo(function RankRow({ entry, place, selection, follows }: RankRowProps) {
  return (
    <RankCard person={entry} place={place} text={labelOf(entry[kindOf(selection).field], selection)}>
      <FollowPerson person={entry} follows={follows} />
    </RankCard>
  )
})
