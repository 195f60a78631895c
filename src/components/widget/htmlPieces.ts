import { Parser } from 'htmlparser2'
import type { TextStyle, ViewStyle } from 'react-native'
import { readHtmlStyle } from './htmlStyle'

/** A stretch of text in one look. */
export type HtmlRun = { text: string; style: TextStyle; link?: string }

export type HtmlPiece =
  | { kind: 'text'; runs: HtmlRun[] }
  | { kind: 'picture'; address: string; width?: number }
  | { kind: 'line' }
  | { kind: 'box'; tag: string; style: ViewStyle; pieces: HtmlPiece[] }

type Box = Extract<HtmlPiece, { kind: 'box' }>

const DEEPEST = 12
const MOST_RUNS = 3000
const LONGEST = 200_000

const BLOCKS = new Set(
  'p div ul ol li h1 h2 h3 h4 h5 h6 blockquote pre center section article header footer main figure figcaption table tr td th'.split(' '),
)
const HIDDEN = new Set(['x-script', 'x-style', 'x-title', 'x-iframe'])

const looks: Record<string, TextStyle> = {
  b: { fontWeight: 'bold' },
  strong: { fontWeight: 'bold' },
  i: { fontStyle: 'italic' },
  em: { fontStyle: 'italic' },
  u: { textDecorationLine: 'underline' },
  s: { textDecorationLine: 'line-through' },
  del: { textDecorationLine: 'line-through' },
  a: { color: '#2F9DE1', textDecorationLine: 'underline' },
  center: { textAlign: 'center' },
  h1: { fontSize: 24, lineHeight: 34, fontWeight: 'bold' },
  h2: { fontSize: 20, lineHeight: 30, fontWeight: 'bold' },
  h3: { fontSize: 18, lineHeight: 28, fontWeight: 'bold' },
  h4: { fontWeight: 'bold' },
  th: { fontWeight: 'bold' },
}

const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address)
const isPictureAddress = (address: string): boolean => isWebAddress(address) || /^data:image\/(png|jpe?g|gif|webp);base64,/i.test(address)

/** A comment without an end would take the rest of the text with it. */
function withoutComments(html: string): string {
  const [first = '', ...others] = html.split('<!--')
  return first + others.map((part) => part.slice(part.indexOf('-->') + 1 && part.indexOf('-->') + 3)).join('')
}

/**
 * The parser takes everything after some tags for code, up to an end that may never come. Under other names
 * they are tags like any other.
 */
const withoutSpecialTags = (html: string): string =>
  html.replace(/<(\/?)(script|style|title|textarea|xmp|iframe|noembed|noframes|noscript|plaintext|svg|math)\b/gi, '<$1x-$2')

type Open = { name: string; box: Box; look: TextStyle; link?: string; isHidden: boolean }

/**
 * Reads foreign HTML into what the view draws: texts, pictures and boxes. Nothing else comes through, however
 * the HTML is written, and the texts of unknown or broken tags stay readable.
 */
export function readHtmlPieces(html: string, ignoredTags: readonly string[] = []): HtmlPiece[] {
  const text = withoutSpecialTags(withoutComments(html.slice(0, LONGEST)))
  const lowerText = text.toLowerCase()
  const root: Box = { kind: 'box', tag: 'body', style: {}, pieces: [] }
  const open: Open[] = [{ name: '', box: root, look: {}, isHidden: false }]
  let runCount = 0

  const addRun = (value: string, { box, look, link, isHidden }: Open): void => {
    if (isHidden || value === '' || runCount >= MOST_RUNS) return
    const last = box.pieces.at(-1)
    const runs = last?.kind === 'text' ? last.runs : []
    const before = runs.at(-1)
    const isAtLineStart = !before || /[\n ]$/.test(before.text)
    const shown = isAtLineStart && value !== '\n' ? value.replace(/^ /, '') : value
    if (!shown) return
    if (last?.kind !== 'text') box.pieces.push({ kind: 'text', runs })
    if (before && before.style === look && before.link === link) before.text += shown
    else {
      runs.push({ text: shown, style: look, link })
      runCount++
    }
  }

  const parser = new Parser({
    onopentag(name, attributes) {
      const parent = open.at(-1)!
      if (name === 'br') return addRun('\n', parent)
      if (name === 'hr') return void (parent.isHidden || parent.box.pieces.push({ kind: 'line' }))
      if (name === 'img') {
        const address = (attributes.src ?? '').trim()
        const width = parseInt(attributes.width ?? '') || undefined
        if (!parent.isHidden && isPictureAddress(address)) parent.box.pieces.push({ kind: 'picture', address, width })
        return
      }
      const isClosed = () => lowerText.includes(`</${name}`, parser.endIndex)
      const isHidden = parent.isHidden || ignoredTags.includes(name) || (HIDDEN.has(name) && isClosed())
      const own = readHtmlStyle(attributes)
      const isBox = BLOCKS.has(name) && open.length < DEEPEST
      const box: Box = isBox ? { kind: 'box', tag: name, style: own.box, pieces: [] } : parent.box
      if (isBox && !isHidden) parent.box.pieces.push(box)
      const ownLook: TextStyle = isBox ? own.text : { backgroundColor: own.box.backgroundColor, ...own.text }
      const look =
        looks[name] || attributes.style || attributes.color || attributes.size
          ? { ...parent.look, ...looks[name], ...ownLook }
          : parent.look
      const link = name === 'a' && isWebAddress(attributes.href ?? '') ? attributes.href : parent.link
      open.push({ name, box, look, link, isHidden })
    },
    ontext: (value) => addRun(value.replace(/[ \t\r\n\f]+/g, ' '), open.at(-1)!),
    onclosetag(name) {
      if (open.length > 1 && open.at(-1)!.name === name) open.pop()
    },
  })
  parser.end(text)
  return root.pieces
}
