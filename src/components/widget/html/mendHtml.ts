// All patterns here are linear: each match goes on where the last one ended, also in a text written to hang the app.

/** Of a text, in characters; what follows is left out. */
const LONGEST = 2_000_000
/** The parser's work grows with the square of the open tags. */
const MOST_TAGS = 5000

/** One tag, or what began like one and did not end before the next. */
const TAG = /<(?=[a-z/!?])[^<>]*(>|(?=<)|$)/gi
const QUOTED = /"[^"]*"|'[^']*'/g
const CODE_NAME = /^(<\/?)(script|style|title|textarea|xmp|iframe|noembed|noframes|noscript|plaintext|svg|math)\b/i

/** Elements whose content is no text to read. */
export const CODE_TAGS: readonly string[] = ['x-script', 'x-style', 'x-title', 'x-iframe']

/** A comment without an end would take the rest of the text with it. */
function withoutComments(html: string): string {
  const [first = '', ...others] = html.split('<!--')
  const seen = others.map((part) => {
    const end = part.indexOf('-->')
    return end < 0 ? part : part.slice(end + 3)
  })
  return first + seen.join('')
}

function mendTag(tag: string, end: string): string {
  if (/^<[!?]/.test(tag)) return end ? '' : tag.slice(2)
  if (!end) return `&lt;${tag.slice(1)}`
  // An open quote would reach up to the next one, wherever in the text that is.
  const isBroken = /["']/.test(tag.replace(QUOTED, ''))
  // The parser takes everything after these tags for code. Under other names they are tags like any other.
  return (isBroken ? tag.replace(/["']/g, '') : tag).replace(CODE_NAME, '$1x-$2')
}

/** Makes foreign HTML fit for the parser, so that no wrong tag hides the text after it. Anything but a text is none. */
export function mendHtml(html: unknown): string {
  if (typeof html !== 'string') return ''
  let count = 0
  return withoutComments(html.slice(0, LONGEST)).replace(TAG, (tag, end) => (++count > MOST_TAGS ? '' : mendTag(tag, end)))
}
