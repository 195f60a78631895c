import { ScrollView, StyleSheet, Text } from 'react-native'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { stripTags } from '@/components/widget/html'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import type { BannerPageProps } from './BannerPageProps'

export function AnnouncementPage({ item, params, hasText }: BannerPageProps) {
  if (!hasText || !item.announcementDesc) return null
  return (
    <ScrollView nestedScrollEnabled bounces={false} showsVerticalScrollIndicator={false} style={styles.text}>
      <Text style={{ color: ColorTheme.findColor(params.htmlColor ?? 'home_string_0') }}>{stripTags(item.announcementDesc)}</Text>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  text: { marginTop: calculateResponsiveWidth(20), marginLeft: calculateResponsiveWidth(40), maxHeight: calculateResponsiveWidth(350) },
})
