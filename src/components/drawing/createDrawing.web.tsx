import { memo, useEffect, useId, useReducer, type CSSProperties } from 'react'
import { unit } from '@/components/widget/layout'
import { awaitPicture, findPicture } from './findPicture'
import { palette } from './style'
import { svgText } from './svgText'
import type { Artwork, DrawingProps } from './types'

export type { Artwork, DrawingProps } from './types'

/**
 * Stands in the page at first, since its picture takes a browser ten times as long. Once that is made, all copies are
 * pictures: a list has hundreds of them, and would else scroll heavily.
 */
export function createDrawing({ box: [boxWidth, boxHeight], layers, color: ownColor = palette.ink, naturalWidth = boxWidth }: Artwork) {
  const texts = new Map<string, string>()
  const textOf = (color: string): string => {
    const text = texts.get(color) ?? svgText({ box: [boxWidth, boxHeight], layers }, color)
    texts.set(color, text)
    return text
  }
  return memo(function Drawing({ width, height, color = ownColor }: DrawingProps) {
    const [, redraw] = useReducer((count: number) => count + 1, 0)
    const text = textOf(color)
    const picture = findPicture(text)
    const shownWidth = width ?? (height === undefined ? unit(naturalWidth) : (height * boxWidth) / boxHeight)
    const shownHeight = height ?? (shownWidth * boxHeight) / boxWidth
    return (
      <span style={{ ...look, width: shownWidth, height: shownHeight, backgroundImage: picture }}>
        {!picture && <Shapes text={text} onPicture={redraw} />}
      </span>
    )
  })
}

function Shapes({ text, onPicture }: { text: string; onPicture: () => void }) {
  const id = useId()
  useEffect(() => awaitPicture(text, onPicture), [text, onPicture])
  return <span style={shapesLook} dangerouslySetInnerHTML={{ __html: text.replaceAll(FADE, FADE + id) }} />
}

/** Begins the names of colours that fade; in one page each copy needs its own. */
const FADE = 'fade'

/** Browsers squeeze a drawing that stands beside a long text. */
const look: CSSProperties = { display: 'inline-block', flexShrink: 0, backgroundSize: '100% 100%' }
/** A finger that lay on the shapes when they go would never be heard of again. */
const shapesLook: CSSProperties = { display: 'contents', pointerEvents: 'none' }
