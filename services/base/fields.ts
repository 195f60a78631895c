/** Fields that somebody else sent: reading one never fails and always gives the type asked for. */
export class Fields {
  private readonly values: Record<string, unknown>
  /** The entries of a body that is a bare list. */
  readonly items: unknown[]

  constructor(sent: unknown) {
    this.items = Array.isArray(sent) ? sent : []
    this.values = sent && typeof sent === 'object' && !Array.isArray(sent) ? (sent as Record<string, unknown>) : {}
  }

  /** Those of a JSON text; none when it is not one. */
  static of(json: string): Fields {
    try {
      return new Fields(JSON.parse(json))
    } catch {
      return new Fields(undefined)
    }
  }

  has(name: string): boolean {
    return this.values[name] !== undefined && this.values[name] !== null
  }

  text(name: string): string {
    const value = this.values[name]
    return ['string', 'number', 'boolean'].includes(typeof value) ? String(value) : ''
  }

  /** Never one so large that the database could not read it again. */
  number(name: string, otherwise = 0): number {
    const text = this.text(name).trim()
    const value = Number(text)
    if (text === '' || !Number.isFinite(value)) return otherwise
    return Math.min(Math.max(value, Number.MIN_SAFE_INTEGER), Number.MAX_SAFE_INTEGER)
  }

  list(name: string): unknown[] {
    const value = this.values[name]
    return Array.isArray(value) ? value : []
  }

  fields(name: string): Fields {
    return new Fields(this.values[name])
  }

  /** The rows before `page`, when each page holds `limit`. No list has more than a billion. */
  offsetFor(limit: number): number {
    return Math.min((Math.max(Math.trunc(this.number('page', 1)), 1) - 1) * limit, 1_000_000_000)
  }

  /** `page` counts from 1; a page holds `size` rows. */
  get page(): { limit: number; offset: number } {
    const limit = Math.min(Math.max(Math.trunc(this.number('size', 10)), 1), 100)
    return { limit, offset: this.offsetFor(limit) }
  }
}
