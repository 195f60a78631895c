import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import * as ImagePicker from 'expo-image-picker'

export type Photo = { uri: string; width: number; height: number; type: string; name: string }

const toPhoto = (asset: ImagePicker.ImagePickerAsset): Photo => ({
  uri: asset.uri,
  width: asset.width,
  height: asset.height,
  type: asset.mimeType ?? 'image/jpeg',
  name: asset.fileName ?? 'photo.jpg',
})

/** The chosen photos; an empty list when the user chose none. */
export async function pickPhotos(limit = 1): Promise<Photo[]> {
  const result = await ImagePicker.launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsMultipleSelection: limit > 1,
    selectionLimit: limit,
  })
  return (result.assets ?? []).map(toPhoto)
}

export async function takePhoto(): Promise<Photo | undefined> {
  const permission = await ImagePicker.requestCameraPermissionsAsync()
  if (!permission.granted) throw new Error('The camera is not allowed')
  const asset = (await ImagePicker.launchCameraAsync({ mediaTypes: ['images'] })).assets?.[0]
  return asset && toPhoto(asset)
}

/** A JPEG copy, at most `maxWidth` pixels wide. */
export async function compressPhoto(photo: Photo, quality: number, maxWidth = photo.width): Promise<Photo> {
  const context = ImageManipulator.manipulate(photo.uri)
  if (photo.width > maxWidth) {
    context.resize({ width: maxWidth, height: Math.round((photo.height * maxWidth) / photo.width) })
  }
  const picture = await (await context.renderAsync()).saveAsync({ compress: quality, format: SaveFormat.JPEG })
  return { ...photo, uri: picture.uri, width: picture.width, height: picture.height, type: 'image/jpeg' }
}
