import { observer } from 'mobx-react-lite'
import { memo, useState } from 'react'
import { Text, type TextStyle } from 'react-native'
import { unit } from '@/components/widget/layout'
import type { ColouredText } from './ColouredText'
import type { Segment } from './colourRanges'

/** Line by line, so that a key press draws the line that it changes and no other. */
export const ColouredLayer = observer(function ColouredLayer({ text }: { text: ColouredText }) {
  return toLines(text.segments).map((segments, line) => <Line key={line} segments={segments} plainColour={text.typingColour} />)
})

function toLines(segments: Segment[]): Segment[][] {
  const lines: Segment[][] = [[]]
  for (const { text, color } of segments) {
    text.split('\n').forEach((piece, index) => {
      if (index > 0) lines.push([])
      if (piece) lines.at(-1)!.push({ text: piece, color })
    })
  }
  return lines
}

type LineProps = { segments: Segment[]; plainColour: string }

const Line = memo(function Line({ segments, plainColour }: LineProps) {
  const keys = usePieceKeys(segments)
  return (
    <Text allowFontScaling={false} textBreakStrategy="simple" style={textLook}>
      {segments.map(({ text, color }, index) => (
        <Piece key={keys[index]} text={text} color={color ?? plainColour} />
      ))}
      {segments.length === 0 && ' '}
    </Text>
  )
}, isSameLine)

const isSamePiece = (a?: Segment, b?: Segment): boolean => a?.text === b?.text && a?.color === b?.color

function isSameLine(before: LineProps, after: LineProps): boolean {
  const { segments, plainColour } = after
  const isSame = before.segments.length === segments.length && segments.every((piece, index) => isSamePiece(piece, before.segments[index]))
  return isSame && before.plainColour === plainColour
}

/** What is typed changes one piece or adds some; those before and behind keep their keys, and are not drawn anew. */
function usePieceKeys(segments: Segment[]): number[] {
  const [known] = useState({ segments: [] as Segment[], keys: [] as number[], last: 0 })
  const behind = segments.length - known.segments.length
  let same = 0
  while (same < segments.length && isSamePiece(segments.at(-1 - same), known.segments.at(-1 - same))) same++
  const keys = segments.map((_, index) => {
    if (index >= segments.length - same) return known.keys[index - behind]!
    return index < known.segments.length - same ? known.keys[index]! : ++known.last
  })
  Object.assign(known, { segments, keys })
  return keys
}

const Piece = memo(function Piece({ text, color }: { text: string; color: string }) {
  return <Text style={{ color }}>{text}</Text>
})

/** The input and the layer above it break their lines alike only with the same look. */
export const textLook: TextStyle = {
  fontSize: unit(32),
  lineHeight: Math.round(unit(44)),
  includeFontPadding: false,
  letterSpacing: 0,
}
