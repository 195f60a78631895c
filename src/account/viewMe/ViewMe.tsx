import { FlashList } from '@shopify/flash-list'
import { ActivityIndicator, StyleSheet, Text } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { EmptyTipsView } from '@/components/widget/EmptyTipsView'
import { generalIcons } from '@/components/widget/icons'
import { unit, DVUseInsets } from '@/components/widget/layout'
import { RefreshControl } from '@/platform/refreshControl'
import { useVisits } from './useVisits'
import { VisitorRow } from './VisitorRow'

export default function ViewMe() {
  const { bottom } = DVUseInsets()
  const { items, status, hasMore, isLoadingMore, isRefreshing, refresh, loadMore } = useVisits()
  const isWhole = !hasMore && items.length > 0
  if (status === 'loading') return <ActivityIndicator size="small" color={GREY} style={styles.spinner} />
  return (
    <FlashList
      data={items}
      keyExtractor={({ userId, visitTime }) => `${userId} ${visitTime}`}
      renderItem={({ item }) => <VisitorRow visit={item} />}
      onEndReached={loadMore}
      onEndReachedThreshold={0.1}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
      ListEmptyComponent={<EmptyTipsView icon={generalIcons('mine_staremptyt')} tips="暂无数据" />}
      ListFooterComponent={
        <>
          {isWhole && <Text style={[styles.end, { marginBottom: bottom }]}>没有更多了</Text>}
          {isLoadingMore && <ActivityIndicator size="small" color={GREY} style={styles.spinner} />}
        </>
      }
    />
  )
}

const GREY = findColor('home_string_1')

const styles = StyleSheet.create({
  spinner: { paddingVertical: unit(30) },
  end: {
    paddingVertical: unit(30),
    fontSize: unit(26),
    textAlign: 'center',
    color: GREY,
  },
})
