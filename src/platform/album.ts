import { Asset } from 'expo-media-library'

/** Puts a "file://" picture into the photo album. Up to Android 10 it needs the permission to write to storage. */
export async function saveToAlbum(file: string): Promise<void> {
  await Asset.create(file)
}
