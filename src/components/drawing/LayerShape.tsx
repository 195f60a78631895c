import { useId } from 'react'
import { Defs, LinearGradient, Path, RadialGradient, Stop } from 'react-native-svg'
import { drawingStyle } from './style'

/** One path of a drawing. Where a colour reads 'currentColor', the caller may choose it. */
export interface Layer {
  d: string
  fill?: string | Fade
  /** Rounds the corners of a filled shape by a line of the same colour, so many units wide. */
  round?: number
  stroke?: string
  weight?: number
  opacity?: number
  /** Moves and scales a shape that was drawn on another grid. */
  at?: readonly [x: number, y: number, scale: number]
}

export interface Fade {
  /** 'across' runs to the lower right; 'round' is lit from the upper left, like a ball. */
  fade: 'down' | 'across' | 'round'
  colors: readonly string[]
}

export function LayerShape({ fill = 'none', ...layer }: Layer) {
  return typeof fill === 'string' ? <PlainShape {...layer} fill={fill} /> : <FadingShape {...layer} fill={fill} />
}

function PlainShape({
  d,
  fill,
  round,
  stroke = round ? fill : undefined,
  weight = round ?? drawingStyle.line,
  opacity,
  at,
}: Layer & { fill: string }) {
  const line = stroke ? ({ stroke, strokeWidth: weight, strokeLinecap: 'round', strokeLinejoin: 'round' } as const) : undefined
  return <Path d={d} fill={fill} opacity={opacity} transform={at && `translate(${at[0]} ${at[1]}) scale(${at[2]})`} {...line} />
}

/** In the browser all drawings of a page share their ids, so every gradient brings its own. */
function FadingShape({ fill: { fade, colors }, ...shape }: Layer & { fill: Fade }) {
  const id = useId()
  const stops = colors.map((color, index) => <Stop key={index} offset={index / (colors.length - 1)} stopColor={color} />)
  return (
    <>
      <Defs>
        {fade === 'round' ? (
          <RadialGradient id={id} cx="36%" cy="30%" r="78%">
            {stops}
          </RadialGradient>
        ) : (
          <LinearGradient id={id} x1="0" y1="0" x2={fade === 'across' ? '1' : '0'} y2="1">
            {stops}
          </LinearGradient>
        )}
      </Defs>
      <PlainShape {...shape} fill={`url(#${id})`} />
    </>
  )
}
