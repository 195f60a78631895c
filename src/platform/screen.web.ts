import { Dimensions, Image } from 'react-native'
import type { Size } from './types'

/** Without the toolkit's own extra fields: the result often goes into a style. */
const sizeOf = ({ width, height }: Size): Size => ({ width, height })

/** A wide window shows the app in a phone-wide frame (public/index.html), so the window is the phone. */
export const getWindowSize = (): Size => sizeOf(Dimensions.get('window'))
export const getDisplaySize = (): Size => sizeOf(Dimensions.get('window'))
export const getStatusBarHeight = (): number => 0

export const getRemotePictureSize = (uri: string): Promise<Size> =>
  new Promise((resolve, reject) => Image.getSize(uri, (width, height) => resolve({ width, height }), reject))

/** The browser's bundler hands assets over as records with their size. */
export function getAssetSize(source: unknown): Size {
  const { width = 0, height = 0 } = (source ?? {}) as Partial<Size>
  return { width, height }
}
