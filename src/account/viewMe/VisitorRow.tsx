import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { push } from '@/app/navigation'
import { beijingFields } from '@/base/dates'
import { twoDigits } from '@/base/texts'
import { findColor } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { DVAsyncImage } from '@/pictures/DVAsyncImage'
import type { Visit } from './useVisits'

export function VisitorRow({ visit: { userId, nickname, avatar, visitTime } }: { visit: Visit }) {
  return (
    <View style={styles.row}>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={nickname}
        onPress={() => push('PersonalCenter', { targetUserId: userId })}
      >
        <DVAsyncImage imagePath={avatar} defaultImage={getImage('icon_head.png')} style={styles.avatar} />
      </TouchableOpacity>
      <Text numberOfLines={1} style={styles.nickname}>
        {nickname}
      </Text>
      <Text style={styles.date}>{dateOf(visitTime)}</Text>
    </View>
  )
}

function dateOf(time: number): string {
  if (!Number(time)) return ''
  const { year, month, day } = beijingFields(Number(time))
  return [year, twoDigits(month), twoDigits(day)].join('/')
}

const AVATAR = 50

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: unit(22),
    marginHorizontal: 18,
    borderBottomWidth: 1,
    borderBottomColor: findColor('search_not_chose'),
  },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  nickname: {
    flex: 1,
    marginHorizontal: unit(24),
    fontSize: unit(32),
    fontWeight: 'bold',
    color: findColor('home_string_0'),
  },
  date: { fontSize: unit(26), color: findColor('home_string_1') },
})
