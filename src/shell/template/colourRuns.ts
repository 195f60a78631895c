export type TipMessage = {
  id: number
  content: string
  /** Of the text between the coloured pieces. */
  contentColor: string
  changeData: readonly { content: string; color: string }[]
}

type ColourRun = { text: string; color: string }

/** Cuts a message where its colour changes. */
export function colourRuns({ content, contentColor, changeData }: TipMessage): ColourRun[] {
  const runs: ColourRun[] = []
  let rest = content
  while (rest) {
    const piece = earliestPiece(rest, changeData)
    if (!piece?.color) return [...runs, { text: rest, color: contentColor }]
    const start = rest.indexOf(piece.content)
    if (start > 0) runs.push({ text: rest.slice(0, start), color: contentColor })
    runs.push({ text: piece.content, color: piece.color })
    rest = rest.slice(start + piece.content.length)
  }
  return runs
}

/** An empty piece would be found everywhere, without end. */
const earliestPiece = (text: string, pieces: TipMessage['changeData']) =>
  pieces
    .filter(({ content }) => content && text.includes(content))
    .sort((one, other) => text.indexOf(one.content) - text.indexOf(other.content))[0]
