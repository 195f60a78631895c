import { Image } from 'expo-image'

export const clearPictureMemory = (): Promise<boolean> => Image.clearMemoryCache()
export const clearPictureDisk = (): Promise<boolean> => Image.clearDiskCache()
