import { StyleSheet, Text, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { VipLevelBadge } from '@/components/widget/VipLevelBadge'
import { DVAsyncImage } from '@/pictures/DVAsyncImage'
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

const AVATAR = unit(120)

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: unit(24),
    padding: unit(32),
    borderRadius: unit(24),
    backgroundColor: '#fff',
  },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  texts: { flex: 1, gap: unit(10), marginLeft: unit(28) },
  names: { flexDirection: 'row', alignItems: 'center', gap: unit(14) },
  nickname: {
    flexShrink: 1,
    fontSize: unit(34),
    fontWeight: '600',
    color: findColor('home_string_0'),
  },
  detail: { fontSize: unit(26), color: findColor('search_small_text') },
})
