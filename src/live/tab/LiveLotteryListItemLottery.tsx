import { memo, useMemo } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { HTML_STYLE_CHANG_LOTTERY } from '@/base/htmlStyles'
import type { ForumPost } from '@/base/records'
import { findColor } from '@/components/widget/ColorTheme'
import { HtmlView } from '@/components/widget/HtmlView'
import { unit } from '@/components/widget/layout'
import { bettingHtml } from './bettingHtml'

type BettingPostCardProps = { data: ForumPost; focusClick?: (post: ForumPost) => void }

export const LiveLotteryListItemLottery = memo(function LiveLotteryListItemLottery({ data, focusClick }: BettingPostCardProps) {
  const html = useMemo(() => bettingHtml(data.postContent ?? ''), [data.postContent])
  return (
    <Pressable onPress={() => focusClick?.(data)} style={styles.card}>
      <Text numberOfLines={1} style={styles.title}>
        {data.title}
      </Text>
      {html !== '' && <HtmlView html={html} contentWidth={CONTENT_WIDTH} baseStyle={styles.content} tagStyles={HTML_STYLE_CHANG_LOTTERY} />}
    </Pressable>
  )
})

const CONTENT_WIDTH = unit(670)

const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    width: unit(710),
    marginTop: unit(20),
    padding: unit(20),
    borderRadius: unit(20),
    backgroundColor: findColor('home_topNavigation_bg'),
    overflow: 'hidden',
  },
  title: {
    marginBottom: unit(10),
    color: findColor('btn_text_chose'),
    fontSize: unit(36),
    fontWeight: '600',
    lineHeight: unit(50),
  },
  content: { color: findColor('home_string_0'), fontSize: 16, lineHeight: 24 },
})
