import { ScrollView, StyleSheet } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { sanitizeHtml } from '@/components/widget/html'
import { HtmlView } from '@/components/widget/HtmlView'
import { unit } from '@/components/widget/layout'
import type { BannerPageProps } from './BannerPageProps'

export function AnnouncementPage({ item, params, hasText }: BannerPageProps) {
  if (!hasText || !item.announcementDesc) return null
  const { width, htmlFontSize = unit(24), htmlLineHeight = unit(36), htmlFontWeight = '500', htmlColor = 'home_string_0' } = params
  return (
    <ScrollView nestedScrollEnabled bounces={false} showsVerticalScrollIndicator={false} style={styles.text}>
      <HtmlView
        html={sanitizeHtml(item.announcementDesc)}
        contentWidth={width - unit(80)}
        baseStyle={{
          fontSize: htmlFontSize,
          lineHeight: htmlLineHeight,
          fontWeight: htmlFontWeight,
          color: findColor(htmlColor),
        }}
      />
    </ScrollView>
  )
}

const styles = StyleSheet.create({ text: { flexGrow: 0, maxHeight: unit(350), marginTop: unit(20), marginHorizontal: unit(40) } })
