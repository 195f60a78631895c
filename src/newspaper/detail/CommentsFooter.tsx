import { ActivityIndicator, StyleSheet, Text } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'

type CommentsFooterProps = { isLoading: boolean; hasFailed: boolean; hasMore: boolean; onRetry: () => void }

/** Tells how the comments go on. */
export function CommentsFooter({ isLoading, hasFailed, hasMore, onRetry }: CommentsFooterProps) {
  if (isLoading) return <ActivityIndicator color={findColor('home_string_1')} style={styles.footer} />
  if (hasFailed) {
    return (
      <Text accessibilityRole="button" onPress={onRetry} style={[styles.footer, styles.text]}>
        评论加载失败，点击重试
      </Text>
    )
  }
  return hasMore ? null : <Text style={[styles.footer, styles.text]}>没有更多了</Text>
}

const styles = StyleSheet.create({
  footer: { paddingVertical: unit(30) },
  text: { color: findColor('home_string_1'), fontSize: unit(24), textAlign: 'center' },
})
