import { Dimensions, Image, StatusBar } from 'react-native'
import type { Size } from './types'

/** Without the toolkit's own extra fields: the result often goes into a style. */
const sizeOf = ({ width, height }: Size): Size => ({ width, height })

export const getWindowSize = (): Size => sizeOf(Dimensions.get('window'))
export const getDisplaySize = (): Size => sizeOf(Dimensions.get('screen'))
export const getStatusBarHeight = (): number => StatusBar.currentHeight ?? 0

/** Pixel size of a remote picture; fails when it can't be read. */
export const getRemotePictureSize = (uri: string): Promise<Size> =>
  new Promise((resolve, reject) => Image.getSize(uri, (width, height) => resolve({ width, height }), reject))

/** Pixel size of a picture that comes with the app. */
export function getAssetSize(source: number): Size {
  const { width = 0, height = 0 } = Image.resolveAssetSource(source) ?? {}
  return { width, height }
}
