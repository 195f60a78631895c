import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { navigate } from '@/app/navigation'
import { findColor } from '@/components/widget/ColorTheme'
import { DVNavigationBar } from '@/components/widget/DVNavigationBar'
import { EmptyTipsView } from '@/components/widget/EmptyTipsView'
import { generalIcons } from '@/components/widget/icons'
import { unit, DVUseInsets } from '@/components/widget/layout'
import { LoadErrorView } from '@/components/widget/LoadErrorView'
import { MasonryColumns } from '@/components/widget/MasonryColumns'
import { lotteryStore } from '@/lottery/LotteryStore'
import { ReplayCard } from '@/lottery/ReplayCard'
import type { ReplayVideoRecord } from '@/lottery/replays'
import { RefreshControl } from '@/platform/refreshControl'
import { ListFooter } from './ListFooter'
import { ReplayGameSelector } from './ReplayGameSelector'
import { useReplays } from './useReplays'

export default observer(function ReplayListScreen() {
  const { top, bottom } = DVUseInsets()
  const code = lotteryStore.choseLotteryType
  const { items, status, hasMore, ...replays } = useReplays(code)
  const renderReplay = useCallback(
    ({ item }: { item: ReplayVideoRecord }) => (
      <View style={styles.cell}>
        <ReplayCard
          lottery={code}
          caption={`第${item.videoTitle}`}
          onPress={() => navigate('LiveLotteryVideoDetail', { issue: item.issue })}
        />
      </View>
    ),
    [code],
  )

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <DVNavigationBar title="开奖回放" />
      <ReplayGameSelector />
      {status === 'loading' ? (
        <ActivityIndicator size="small" color="#999999" style={styles.spinner} />
      ) : status === 'failed' ? (
        <LoadErrorView errorText="请求失败" onRetry={replays.refresh} />
      ) : (
        <MasonryColumns
          data={items}
          keyExtractor={replayKey}
          renderItem={renderReplay}
          onEndReached={replays.loadMore}
          onEndReachedThreshold={0.2}
          refreshControl={<RefreshControl refreshing={replays.isRefreshing} onRefresh={replays.refresh} />}
          ListEmptyComponent={<EmptyTipsView icon={generalIcons('mine_staremptyt')} tips="暂无数据" />}
          ListFooterComponent={<ListFooter isLoadingMore={replays.isLoadingMore} isComplete={!hasMore && items.length > 0} />}
          contentContainerStyle={[styles.grid, { paddingBottom: bottom }]}
        />
      )}
    </View>
  )
})

const replayKey = ({ id }: ReplayVideoRecord) => String(id)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: findColor('home_bg') },
  spinner: { marginTop: 10 },
  grid: { paddingHorizontal: unit(10) },
  cell: { alignItems: 'center' },
})
