import { Image } from 'expo-image'
import { useEffect } from 'react'
import { StyleSheet, Text } from 'react-native'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { getImage } from '@/components/widget/icons'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import { trackImageUsage } from '@/net/pictureTracker'
import type { BannerPageProps } from './BannerPageProps'

export function PicturePage({ item, params, hasText }: BannerPageProps) {
  const { url = '', announcementDesc } = item
  const { width, imageHeight = 0 } = params
  useEffect(() => trackImageUsage(url), [url])

  return (
    <>
      <Image
        source={url || getImage('common/icon_Nopicture_3.png')}
        cachePolicy="memory-disk"
        contentFit="fill"
        style={[styles.picture, { width, height: imageHeight }]}
      />
      {hasText && announcementDesc ? (
        <Text style={[styles.caption, { width: width - calculateResponsiveWidth(40) }]}>{announcementDesc}</Text>
      ) : null}
    </>
  )
}

const styles = StyleSheet.create({
  picture: { backgroundColor: ColorTheme.findColor('search_not_chose') },
  caption: {
    marginTop: calculateResponsiveWidth(30),
    paddingLeft: calculateResponsiveWidth(40),
    color: ColorTheme.findColor('home_string_0'),
    fontSize: calculateResponsiveWidth(32),
    lineHeight: calculateResponsiveWidth(43),
  },
})
