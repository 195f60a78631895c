import { ActivityIndicator, StyleSheet, Text } from 'react-native'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'

type CommentsFooterProps = { isLoading: boolean; hasFailed: boolean; hasMore: boolean; onRetry: () => void }

/** Tells how the comments go on. */
export function CommentsFooter({ isLoading, hasFailed, hasMore, onRetry }: CommentsFooterProps) {
  if (isLoading) return <ActivityIndicator color={ColorTheme.findColor('home_string_1')} style={styles.footer} />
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
  footer: { paddingVertical: calculateResponsiveWidth(30) },
  text: { color: ColorTheme.findColor('home_string_1'), fontSize: calculateResponsiveWidth(24), textAlign: 'center' },
})
