import { Dimensions, Image, StatusBar } from 'react-native'
import type { Size } from './types'

export const getWindowSize = (): Size => Dimensions.get('window')
export const getDisplaySize = (): Size => Dimensions.get('screen')
export const getStatusBarHeight = (): number => StatusBar.currentHeight ?? 0

/** Pixel size of a remote picture; fails when it can't be read. */
export const getRemotePictureSize = (uri: string): Promise<Size> =>
  new Promise((resolve, reject) => Image.getSize(uri, (width, height) => resolve({ width, height }), reject))

/** Pixel size of a picture that comes with the app. */
export function getAssetSize(source: number): Size {
  const { width = 0, height = 0 } = Image.resolveAssetSource(source) ?? {}
  return { width, height }
}
