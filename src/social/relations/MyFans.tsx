import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { getTimeDifference, getTimeDifferenceInMinutes } from '@/base/dates'
import { ExpertsOnly, isExpert } from './ExpertsOnly'
import type { RelationTabProps } from './MineFollowTab'
import { RelationList } from './RelationList'
import { useFilteredList } from './useFilteredList'
import { useRelations } from './useRelations'

/** Who follows the viewer or another user. */
export const MyFans = observer(function MyFans({ route }: RelationTabProps) {
  const { targetUserId } = route.params
  const { list, ...relations } = useRelations('2', targetUserId)
  const [hasExpertsOnly, setExpertsOnly] = useState(false)
  const shown = useFilteredList(list, hasExpertsOnly ? isExpert : null, String(hasExpertsOnly))
  return (
    <RelationList list={shown} {...relations} ageOf={targetUserId === '' ? getTimeDifference : getTimeDifferenceInMinutes}>
      <ExpertsOnly isOn={hasExpertsOnly} onPress={() => setExpertsOnly(!hasExpertsOnly)} />
    </RelationList>
  )
})
