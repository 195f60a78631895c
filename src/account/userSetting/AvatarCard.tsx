import { StyleSheet, Text, TouchableOpacity } from 'react-native'
import { push } from '@/app/navigation'
import { ForwardArrow } from '@/components/drawing/ForwardArrow'
import { findColor } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { DVAsyncImage } from '@/pictures/DVAsyncImage'
import { withLogin } from './settingRows'

const ARROW = unit(36)
const change = withLogin(() => push('ModifyUserPicture'))

export function AvatarCard({ path }: { path?: string }) {
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.6} onPress={change} style={styles.card}>
      <DVAsyncImage imagePath={path} defaultImage={getImage('icon_head.png')} style={styles.avatar} />
      <Text style={styles.label}>修改头像</Text>
      <ForwardArrow width={ARROW} color={findColor('home_string_1')} />
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: unit(24),
    padding: unit(32),
    borderRadius: unit(24),
    backgroundColor: '#fff',
  },
  avatar: { width: unit(120), height: unit(120), borderRadius: unit(60) },
  label: {
    flex: 1,
    marginLeft: unit(28),
    fontSize: unit(32),
    color: findColor('home_string_0'),
  },
})
