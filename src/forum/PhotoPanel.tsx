import { Image, StyleSheet, TouchableOpacity, View } from 'react-native'
import { AddPhoto } from '@/components/drawing/AddPhoto'
import { RemoveMark } from '@/components/drawing/RemoveMark'
import { IconButton } from '@/components/widget/IconButton'
import { unit } from '@/components/widget/layout'
import type { PickedPhoto } from './PhotoHandler'

type PhotoPanelProps = { photo: PickedPhoto | null; onAdd: () => void; onRemove: () => void }

/** A comment takes one picture. */
export function PhotoPanel({ photo, onAdd, onRemove }: PhotoPanelProps) {
  return (
    <View style={styles.photos}>
      {photo ? (
        <View style={styles.thumbnail}>
          <Image source={{ uri: photo.uri }} style={styles.photo} />
          <IconButton size={REMOVE_SIZE} label="删除图片" onPress={onRemove} style={styles.remove}>
            <RemoveMark width={REMOVE_SIZE} />
          </IconButton>
        </View>
      ) : (
        <TouchableOpacity accessibilityRole="button" accessibilityLabel="添加图片" onPress={onAdd}>
          <AddPhoto width={SIDE} />
        </TouchableOpacity>
      )}
    </View>
  )
}

const SIDE = unit(140)
const REMOVE_SIZE = unit(40)

const styles = StyleSheet.create({
  photos: { height: unit(160), paddingHorizontal: unit(20) },
  thumbnail: { alignSelf: 'flex-start' },
  photo: { width: SIDE, height: SIDE, borderRadius: unit(10) },
  remove: { position: 'absolute', top: 0, right: 0 },
})
