import { StyleSheet, Text, TouchableOpacity } from 'react-native'
import { push } from '@/app/navigation'
import { ForwardArrow } from '@/components/drawing/ForwardArrow'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import { DVAsyncImage } from '@/net/DVAsyncImage'
import { withLogin } from './settingRows'

const ARROW = calculateResponsiveWidth(36)
const change = withLogin(() => push('ModifyUserPicture'))

export function AvatarCard({ path }: { path?: string }) {
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.6} onPress={change} style={styles.card}>
      <DVAsyncImage imagePath={path} defaultImage={getImage('icon_head.png')} style={styles.avatar} />
      <Text style={styles.label}>修改头像</Text>
      <ForwardArrow width={ARROW} color={ColorTheme.findColor('home_string_1')} />
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: calculateResponsiveWidth(24),
    padding: calculateResponsiveWidth(32),
    borderRadius: calculateResponsiveWidth(24),
    backgroundColor: '#fff',
  },
  avatar: { width: calculateResponsiveWidth(120), height: calculateResponsiveWidth(120), borderRadius: calculateResponsiveWidth(60) },
  label: {
    flex: 1,
    marginLeft: calculateResponsiveWidth(28),
    fontSize: calculateResponsiveWidth(32),
    color: ColorTheme.findColor('home_string_0'),
  },
})
