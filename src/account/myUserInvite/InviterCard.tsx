import { StyleSheet, Text, View } from 'react-native'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import { VipLevelBadge } from '@/components/widget/VipLevelBadge'
import { DVAsyncImage } from '@/net/DVAsyncImage'
import type { Inviter } from './InviterBinding'

export function InviterCard({ inviter }: { inviter: Inviter }) {
  const { avatar, nickname, vipLevel, userMemo, bindDate } = inviter
  return (
    <View style={styles.card}>
      <DVAsyncImage imagePath={avatar} defaultImage={getImage('ad_image/picture__Headshot.png')} style={styles.avatar} />
      <View style={styles.texts}>
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.nickname}>
            {nickname}
          </Text>
          {Number(vipLevel) > 0 && <VipLevelBadge level={String(vipLevel)} />}
        </View>
        {Boolean(userMemo) && (
          <Text numberOfLines={1} style={styles.detail}>
            {userMemo}
          </Text>
        )}
        {Boolean(bindDate) && <Text style={styles.detail}>邀请成功：{bindDate}</Text>}
      </View>
    </View>
  )
}

const AVATAR = calculateResponsiveWidth(120)

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: calculateResponsiveWidth(24),
    padding: calculateResponsiveWidth(32),
    borderRadius: calculateResponsiveWidth(24),
    backgroundColor: '#fff',
  },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  texts: { flex: 1, gap: calculateResponsiveWidth(10), marginLeft: calculateResponsiveWidth(28) },
  names: { flexDirection: 'row', alignItems: 'center', gap: calculateResponsiveWidth(14) },
  nickname: {
    flexShrink: 1,
    fontSize: calculateResponsiveWidth(34),
    fontWeight: '600',
    color: ColorTheme.findColor('home_string_0'),
  },
  detail: { fontSize: calculateResponsiveWidth(26), color: ColorTheme.findColor('search_small_text') },
})
