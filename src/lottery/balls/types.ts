import type { BallProps } from './createBall'

export type BallPictureProps = Pick<BallProps, 'fill' | 'fontSize' | 'fontWeight'> & {
  number: string
  color: string
  /** In points. */
  side: number
}
