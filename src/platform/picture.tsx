import { Image } from 'expo-image'
import type { PictureProps } from './types'

/** For pictures of which a list has many. */
export const Picture = (props: PictureProps) => <Image {...props} />
