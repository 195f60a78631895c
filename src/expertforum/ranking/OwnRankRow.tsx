import { observer } from 'mobx-react-lite'
import { StyleSheet, Text } from 'react-native'
import { userStore } from '@/app/UserStore'
import type { LoadedRecord } from '@/base/useRecord'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { RankCard } from './RankCard'
import { labelOf, type RankSelection } from './rankings'
import type { OwnPlace } from './useRanking'

type OwnRankRowProps = { selection: RankSelection; ownPlace: LoadedRecord<OwnPlace> }

export const OwnRankRow = observer(function OwnRankRow({ selection, ownPlace }: OwnRankRowProps) {
  const { record: own, status, refresh } = ownPlace
  const place = Math.max(0, own?.position ?? 0)
  const text = own ? labelOf(own.value ?? 0, selection) : ''
  return (
    <RankCard person={userStore.userInfo} place={place} name="我" text={text}>
      {status === 'failed' ? (
        <Text accessibilityRole="button" onPress={refresh} style={styles.place}>
          重新加载
        </Text>
      ) : (
        <Text style={styles.place}>{place ? `排名:${place}` : own ? '暂无排名' : '--'}</Text>
      )}
    </RankCard>
  )
})

const styles = StyleSheet.create({ place: { color: findColor('home_string_2'), fontSize: unit(30) } })
