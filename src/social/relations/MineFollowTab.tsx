import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { getTimeDifference } from '@/base/dates'
import { textOf } from '@/base/texts'
import { SearchField } from '@/components/widget/SearchField'
import type { RelationshipRecord } from '@/people/FollowFansStore'
import { ExpertsOnly, isExpert } from './ExpertsOnly'
import { RelationList } from './RelationList'
import { useFilteredList } from './useFilteredList'
import { useRelations } from './useRelations'

export type RelationTabProps = { route: { params: { targetUserId: string } } }

/** Whom the viewer or another user follows, to be searched by name and introduction. */
export const MineFollowTab = observer(function MineFollowTab({ route }: RelationTabProps) {
  const { list, ...relations } = useRelations('1', route.params.targetUserId)
  const [text, setText] = useState('')
  const [hasExpertsOnly, setExpertsOnly] = useState(false)
  const passes = (person: RelationshipRecord) =>
    [person.targetUserNickname, person.targetUserMemo].some((words) => textOf(words).includes(text)) &&
    (!hasExpertsOnly || isExpert(person))
  const shown = useFilteredList(list, text !== '' || hasExpertsOnly ? passes : null, `${hasExpertsOnly} ${text}`)
  return (
    <RelationList list={shown} {...relations} ageOf={getTimeDifference}>
      <>
        <SearchField value={text} onChangeText={setText} placeholder="搜索已关注的人" onSubmit={ignore} onClear={() => setText('')} />
        <ExpertsOnly isOn={hasExpertsOnly} onPress={() => setExpertsOnly(!hasExpertsOnly)} />
      </>
    </RelationList>
  )
})

/** Each letter searches by itself. */
const ignore = () => {}
