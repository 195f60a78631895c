import { memo, useId, type CSSProperties } from 'react'
import { unit } from '@/components/widget/layout'
import type { Artwork, DrawingProps } from './types'
import { palette } from './style'
import { svgText } from './svgText'

export type { Artwork, DrawingProps } from './types'

/**
 * In a browser each shape would cost a component of its own. As a picture each new drawing would cost it a whole
 * document, ten times what the text below takes.
 */
export function createDrawing({ box: [boxWidth, boxHeight], layers, color: ownColor = palette.ink, naturalWidth = boxWidth }: Artwork) {
  const texts = new Map<string, string>()
  const textOf = (color: string): string => {
    const text = texts.get(color) ?? svgText({ box: [boxWidth, boxHeight], layers }, color)
    texts.set(color, text)
    return text
  }
  return memo(function Drawing({ width, height, color = ownColor }: DrawingProps) {
    const id = useId()
    const shownWidth = width ?? (height === undefined ? unit(naturalWidth) : (height * boxWidth) / boxHeight)
    const shownHeight = height ?? (shownWidth * boxHeight) / boxWidth
    const html = textOf(color).replaceAll(FADE, FADE + id)
    return <span style={{ ...look, width: shownWidth, height: shownHeight }} dangerouslySetInnerHTML={{ __html: html }} />
  })
}

const FADE = 'fade'

/** Browsers squeeze a drawing that stands beside a long text. */
const look: CSSProperties = { display: 'inline-block', flexShrink: 0 }
