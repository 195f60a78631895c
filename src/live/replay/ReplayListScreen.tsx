import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { navigate } from '@/app/navigation'
import { unit } from '@/components/widget/layout'
import { PagedListView } from '@/components/widget/PagedListView'
import { TitledScreen } from '@/components/widget/TitledScreen'
import { ReplayCard } from '@/live/ReplayCard'
import type { ReplayVideoRecord } from '@/live/replays'
import { lotteryStore } from '@/lottery/LotteryStore'
import { ReplayGameSelector } from './ReplayGameSelector'
import { useReplays } from './useReplays'

export default observer(function ReplayListScreen() {
  const code = lotteryStore.choseLotteryType
  const replays = useReplays(code)
  const renderReplay = useCallback(
    ({ item }: { item: ReplayVideoRecord }) => (
      <View style={styles.cell}>
        <ReplayCard
          lottery={code}
          caption={item.videoTitle ? `第${item.videoTitle}` : ''}
          onPress={() => navigate('LiveLotteryVideoDetail', { issue: item.issue })}
        />
      </View>
    ),
    [code],
  )

  return (
    <TitledScreen title="开奖回放">
      <ReplayGameSelector />
      <PagedListView numColumns={2} list={replays} keyExtractor={replayKey} renderItem={renderReplay} contentContainerStyle={styles.grid} />
    </TitledScreen>
  )
})

const replayKey = ({ id }: ReplayVideoRecord) => String(id)

const styles = StyleSheet.create({
  grid: { paddingHorizontal: unit(10) },
  cell: { alignItems: 'center' },
})
