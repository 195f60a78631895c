import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'
import { getFastImageIcons, type IconName } from '@/components/widget/icons'
import { staticImages } from '@/components/widget/staticImages'
import { NamedGrid } from './NamedGrid'

const icons = getFastImageIcons()
const pictures: Record<string, number> = { ...icons, ...staticImages }

export const iconNames = Object.keys(icons) as IconName[]
export const pictureNames = Object.keys(staticImages)

/** Icons by their names, or pictures by their paths. */
export const PictureSheet = ({ names }: { names: readonly string[] }) => (
  <NamedGrid names={names} draw={(name) => <Image source={pictures[name]} contentFit="contain" style={styles.picture} />} />
)

const styles = StyleSheet.create({ picture: { width: 76, height: 76 } })
