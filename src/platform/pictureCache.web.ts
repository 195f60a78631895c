import type { Size } from './types'

/** The browser sees to its caches by itself. */
export const clearPictureMemory = (): Promise<boolean> => Promise.resolve(false)
export const clearPictureDisk = (): Promise<boolean> => Promise.resolve(false)

/** A view that wants the same picture meanwhile shares this load. */
export async function fetchPicture(url: string): Promise<Size> {
  const picture = new Image()
  picture.src = url
  await picture.decode()
  return { width: picture.naturalWidth, height: picture.naturalHeight }
}
