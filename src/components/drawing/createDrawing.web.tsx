import { memo, type CSSProperties } from 'react'
import { unit } from '@/components/widget/layout'
import type { Artwork, DrawingProps } from './types'
import { palette } from './style'
import { svgText } from './svgText'

export type { Artwork, DrawingProps } from './types'

/** In a browser each shape would be an element of the page, and a list has hundreds of drawings: each is one picture here. */
export function createDrawing({ box: [boxWidth, boxHeight], layers, color: ownColor = palette.ink, naturalWidth = boxWidth }: Artwork) {
  const grounds = new Map<string, string>()
  const groundOf = (color: string): string => {
    const ground =
      grounds.get(color) ?? `url("data:image/svg+xml,${encodeURIComponent(svgText({ box: [boxWidth, boxHeight], layers }, color))}")`
    grounds.set(color, ground)
    return ground
  }
  return memo(function Drawing({ width, height, color = ownColor }: DrawingProps) {
    const shownWidth = width ?? (height === undefined ? unit(naturalWidth) : (height * boxWidth) / boxHeight)
    const shownHeight = height ?? (shownWidth * boxHeight) / boxWidth
    return <span style={{ ...look, width: shownWidth, height: shownHeight, backgroundImage: groundOf(color) }} />
  })
}

/** Browsers squeeze a drawing that stands beside a long text. */
const look: CSSProperties = { display: 'inline-block', flexShrink: 0, backgroundSize: '100% 100%' }
