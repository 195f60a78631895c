import { Image } from 'expo-image'
import { View } from 'react-native'
import type { GalleryItem } from '@/app/base/records'
import { galleryStyles } from './galleryStyles'

export function ImageTile({ item }: { item: GalleryItem }) {
  return (
    <View style={galleryStyles.tile}>
      <Image source={item.url} contentFit="fill" cachePolicy="memory-disk" style={{ height: item.height }} />
    </View>
  )
}
