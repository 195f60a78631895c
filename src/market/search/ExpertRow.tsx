import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { VipLevelBadge } from '@/components/widget/VipLevelBadge'
import { DVAsyncImage } from '@/net/DVAsyncImage'
import type { TalentRecord } from '@/people/LiveChatStore'

type ExpertRowProps = { expert: TalentRecord; onOpen: (userId: string) => void }

export const ExpertRow = memo(function ExpertRow({ expert, onOpen }: ExpertRowProps) {
  const { userId, nickname, avatar, vipLevel, fans } = expert
  return (
    <View style={styles.row}>
      <DVAsyncImage imagePath={avatar} defaultImage={getImage('ad_image/picture__Headshot.png')} style={styles.avatar} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {nickname}
          </Text>
          {Number(vipLevel) > 0 && <VipLevelBadge level={String(vipLevel)} />}
        </View>
        <Text style={styles.fans}>粉丝{fans || '0'}</Text>
      </View>
      <Pressable accessibilityRole="button" hitSlop={10} onPress={() => onOpen(userId)} style={styles.button}>
        <Text style={styles.buttonText}>查看</Text>
      </Pressable>
    </View>
  )
})

const AVATAR = unit(120)
const green = findColor('btn_border_chose')

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: unit(20),
    height: unit(166),
    marginBottom: unit(16),
    paddingHorizontal: unit(20),
    borderRadius: unit(16),
    backgroundColor: '#fff',
  },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2, borderWidth: 1, borderColor: findColor('home_list_bg') },
  texts: { flex: 1, gap: unit(10) },
  line: { flexDirection: 'row', alignItems: 'center', gap: unit(10) },
  name: { maxWidth: unit(255), color: findColor('home_string_0'), fontSize: unit(34), fontWeight: '700' },
  fans: { color: findColor('home_string_1'), fontSize: unit(28) },
  button: {
    paddingHorizontal: unit(28),
    paddingVertical: unit(12),
    borderWidth: 1,
    borderColor: green,
    borderRadius: unit(32),
    backgroundColor: findColor('btn_gradient_chose_end'),
  },
  buttonText: { color: green, fontSize: unit(28) },
})
