import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { unit } from '@/components/widget/layout'

/** Below a list that grows: more is on its way, or this was all. */
export function ListFooter({ isLoadingMore, isComplete }: { isLoadingMore: boolean; isComplete: boolean }) {
  if (!isLoadingMore && !isComplete) return null
  return (
    <View style={styles.footer}>
      {isLoadingMore && <ActivityIndicator size="small" color={GREY} />}
      <Text style={styles.text}>{isLoadingMore ? '加载中...' : '没有更多了'}</Text>
    </View>
  )
}

const GREY = '#999999'

const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: unit(10),
    height: unit(80),
  },
  text: { color: GREY, fontSize: unit(26) },
})
