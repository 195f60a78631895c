import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import type { Campaign } from '@/market/types'

const states: Record<string, { word: string; color: string }> = {
  y: { word: '进行中', color: '#FF8F28' },
  n: { word: '待开始', color: '#34C759' },
}
const ended = { word: '已结束', color: '#AEAEB1' }

export const CampaignCard = memo(function CampaignCard({
  campaign,
  onPress,
}: {
  campaign: Campaign
  onPress: (campaign: Campaign) => void
}) {
  const { campaignName, predictionTypeName, startIssue, endIssue, isInProgress = '' } = campaign
  const { word, color } = states[isInProgress] ?? ended
  return (
    <Pressable accessibilityRole="link" onPress={() => onPress(campaign)} style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {campaignName ?? '未知竞选活动'}
        </Text>
        <View style={styles.line}>
          <Text style={styles.type}>{predictionTypeName ?? '未知'}竞选</Text>
          <Text numberOfLines={1} style={styles.issues}>{`(${startIssue ?? '--'}期 - ${endIssue ?? '--'}期)`}</Text>
        </View>
      </View>
      <View style={styles.state}>
        <View style={[styles.dot, { backgroundColor: color }]} />
        <Text style={[styles.word, { color }]}>{word}</Text>
      </View>
    </Pressable>
  )
})

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: unit(20),
    marginTop: unit(16),
    marginHorizontal: unit(24),
    padding: unit(28),
    borderRadius: unit(20),
    backgroundColor: '#fff',
  },
  pressed: { opacity: 0.7 },
  texts: { flex: 1, gap: unit(16) },
  name: { color: findColor('home_string_0'), fontSize: unit(34), fontWeight: '700', lineHeight: unit(46) },
  line: { flexDirection: 'row', alignItems: 'center', gap: unit(12) },
  type: {
    paddingHorizontal: unit(16),
    borderRadius: unit(19),
    overflow: 'hidden',
    backgroundColor: findColor('btn_border_chose'),
    color: '#fff',
    fontSize: unit(24),
    fontWeight: '600',
    lineHeight: unit(38),
  },
  issues: { flexShrink: 1, color: findColor('home_string_2'), fontSize: unit(26), lineHeight: unit(38) },
  state: { flexDirection: 'row', alignItems: 'center', gap: unit(10) },
  dot: { width: unit(12), height: unit(12), borderRadius: unit(6) },
  word: { fontSize: unit(30), fontWeight: '600' },
})
