import type { BallProps } from './createBall'

export type BallPictureProps = Pick<BallProps, 'fill' | 'fontSize' | 'fontWeight'> & {
  number: string
  color: string
  /** Points. */
  side: number
}
