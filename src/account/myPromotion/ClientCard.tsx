import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { DVAsyncImage } from '@/pictures/DVAsyncImage'
import type { CustomerRecord } from './useClients'

export function ClientCard({ item, onPress }: { item: CustomerRecord; onPress: (item: CustomerRecord) => void }) {
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.7} onPress={() => onPress(item)} style={styles.card}>
      <DVAsyncImage imagePath={item.avatar} defaultImage={getImage('ad_image/picture__Headshot.png')} style={styles.avatar} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.nickname}>
          {item.nickname}
        </Text>
        <Text style={styles.detail}>
          邀请数: <Text style={styles.count}>{item.cnt}</Text>
        </Text>
      </View>
      <Text style={styles.detail}>{item.bindDate}</Text>
    </TouchableOpacity>
  )
}

const AVATAR = unit(120)

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: unit(16),
    padding: unit(24),
    borderRadius: unit(24),
    backgroundColor: '#fff',
  },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  texts: { flex: 1, gap: unit(12), marginHorizontal: unit(24) },
  nickname: { fontSize: unit(32), fontWeight: '600', color: findColor('home_string_0') },
  detail: { fontSize: unit(26), color: findColor('search_small_text') },
  count: { fontWeight: '600', color: findColor('lottery_history_lotteryDaya') },
})
