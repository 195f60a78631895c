import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import type { PagedList } from '@/app/base/usePagedList'
import { findColor } from '@/components/widget/ColorTheme'
import { EmptyTipsView } from '@/components/widget/EmptyTipsView'
import { generalIcons } from '@/components/widget/icons'
import { unit, SCREEN_HEIGHT } from '@/components/widget/layout'

type ClientListFooterProps = { clients: Pick<PagedList<unknown>, 'items' | 'status' | 'hasMore' | 'isLoadingMore'> }

/** Below the clients: whether there are more. In place of them: that there are none. */
export function ClientListFooter({ clients: { items, status, hasMore, isLoadingMore } }: ClientListFooterProps) {
  if (status === 'loading') return <ActivityIndicator size="small" color={GREY} style={styles.spinner} />
  if (isLoadingMore) return <Text style={styles.text}>上拉加载中...</Text>
  if (hasMore) return <Text style={styles.text}>上拉加载更多</Text>
  if (items.length > 0) return <Text style={styles.text}>没有更多了</Text>
  return (
    <View style={styles.empty}>
      <EmptyTipsView icon={generalIcons('mine_staremptyt')} tips="暂无数据" />
    </View>
  )
}

const GREY = findColor('home_string_1')

const styles = StyleSheet.create({
  spinner: { paddingVertical: unit(60) },
  text: { paddingVertical: unit(30), fontSize: unit(26), textAlign: 'center', color: GREY },
  empty: { height: SCREEN_HEIGHT - 300 },
})
