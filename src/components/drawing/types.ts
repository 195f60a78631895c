import type { Layer } from './LayerShape'

export interface DrawingProps {
  width?: number
  height?: number
  color?: string
}

export interface Artwork {
  box: readonly [width: number, height: number]
  layers: readonly Layer[]
  color?: string
  /** Width in design units when the caller gives no size. */
  naturalWidth?: number
}
