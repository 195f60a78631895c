import { memo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { push } from '@/app/navigation'
import type { AppRoutes } from '@/app/routeTypes'
import { StampLost } from '@/components/drawing/StampLost'
import { StampWon } from '@/components/drawing/StampWon'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { GroupCard } from '@/graphic/GroupCard'
import { guessType } from '@/graphic/guessType'
import type { GuessRecord } from '@/graphic/types'
import { GroupList } from './GroupList'
import type { GroupSource } from './useGroup'

const guesses: GroupSource<GuessRecord> = {
  operation: 'listPlayTypeForGalleryRequest',
  queryOf: (bizId) => ({ bizId }),
  idOf: ({ predictId }) => predictId,
  authorOf: ({ userId }) => userId,
}

const openGuess = ({ predictId, bizId }: GuessRecord) => push('GuessingGroupDetail', { postId: predictId, issueId: bizId })

export const GuessGroup = ({ issueId }: AppRoutes['ZozozuvArticleComment']) => (
  <GroupList
    source={guesses}
    issueId={issueId}
    renderItem={({ item }) => <GuessGroupCell cellModel={item} focusClick={openGuess} />}
    picture="sendGuess"
    onPublish={(reload) => push('GuessPublishPredict', { onSubmitPost: reload, issueId })}
  />
)

type CellProps = { cellModel: GuessRecord; focusClick: (guess: GuessRecord) => void }

const GuessGroupCell = memo(function GuessGroupCell({ cellModel, focusClick }: CellProps) {
  const { predictTitle = '', createTime, isHit, predict } = cellModel
  const type = guessType(cellModel)
  const Stamp = isHit === 'y' ? StampWon : StampLost
  return (
    <GroupCard
      title={predictTitle}
      author={cellModel}
      time={createTime}
      badge={isHit !== 'i' && <Stamp width={unit(88)} height={unit(77)} />}
      onPress={() => focusClick(cellModel)}
    >
      <Text style={styles.picks}>
        {type && `${type}: `}
        <Text style={styles.values}>{predict?.join(',')}</Text>
      </Text>
    </GroupCard>
  )
})

const styles = StyleSheet.create({
  picks: { color: findColor('home_string_2'), fontSize: unit(28), lineHeight: unit(40) },
  values: { color: '#FF8F28', fontWeight: '600' },
})
