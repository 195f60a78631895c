/** Text that is HTML already. */
export class Html {
  readonly text: string

  constructor(text: string) {
    this.text = text
  }
}

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }

function write(value: unknown): string {
  if (value instanceof Html) return value.text
  if (Array.isArray(value)) return value.map(write).join('')
  if (value === undefined || value === false) return ''
  return String(value).replace(/[&<>"']/g, (sign) => signs[sign] ?? '')
}

/** HTML with values in it. All of them are escaped, but those that are HTML themselves. */
export const html = (parts: TemplateStringsArray, ...values: unknown[]): Html => new Html(String.raw({ raw: parts }, ...values.map(write)))

/** Runs a function in the page. There it sees nothing but its argument. */
export const run = <Data>(work: (data: Data) => void, data: Data): Html =>
  new Html(`<script>(${work})(${JSON.stringify(data).replaceAll('<', '\\u003c')})</script>`)
