import type { IncomingMessage } from 'node:http'
import type { HostName } from '../base/serviceTable.ts'

/** One way in which calls go wrong. Everything but `kind` narrows down which calls it meets. */
export type Fault = {
  /**
   * refuse: the service says no; error: status 500; nonsense: something else than promised;
   * answer: `body` in place of the true answer; odd: the true answer with one field of the wrong kind; drop: the connection is cut; stall: no answer ever;
   * delay: the true answer, `milliseconds` later.
   */
  kind: 'refuse' | 'error' | 'nonsense' | 'answer' | 'odd' | 'drop' | 'stall' | 'delay'
  /**
   * A part of the path with its query; "*" stands for anything. The room socket counts as calls too: it opens at
   * "/ws/open", and each frame either way has its code, such as "/ws/3011". What refuses or stalls one loses it.
   */
  path?: string
  method?: string
  host?: HostName
  /**
   * A part of the caller's page address or user agent. Pages that run side by side get addresses of
   * their own: http://one.localhost:PORT, http://two.localhost:PORT.
   */
  from?: string
  /** Ends after so many calls; without it, when it is removed. */
  times?: number
  milliseconds?: number
  /** With `refuse`. */
  errCode?: string
  errMessage?: string
  /** With `answer`. */
  body?: unknown
  /** With `odd`: which field the first answer gets wrong; each later one takes the next. */
  turn?: number
}

export type RequestRecord = { host: HostName; method: string; path: string; from: string; at: number }

/** A connection that stays open after its call. */
type OpenConnection = { record: RequestRecord; cut(): void }

type Filter = Pick<Fault, 'path' | 'method' | 'host' | 'from'>

const KEPT_REQUESTS = 20_000

const nonsense = ['null', '[]', '"?"', '{"success":true,"data":7}', '{"data":{"list":"?"}}', '<!doctype html><title>?</title>', '']

/** Lets tests make services fail and see what was asked of them. */
export class FaultControl {
  private faults: Fault[] = []
  private log: RequestRecord[] = []
  private nonsenseCount = 0
  private readonly oddTurns = new Map<string, number>()
  /** A new `drop` that meets one of these cuts it at once. */
  readonly connections = new Set<OpenConnection>()

  /** Gives the way to end it. */
  add(fault: Fault): () => void {
    const active = { ...fault }
    this.faults.push(active)
    if (fault.kind === 'drop') {
      for (const { record, cut } of this.connections) if (matches(fault, record) && this.take(record, false) === active) cut()
    }
    return () => this.remove(active)
  }

  clear(): void {
    this.faults = []
  }

  requests(filter: Filter = {}): RequestRecord[] {
    return this.log.filter((record) => matches(filter, record))
  }

  forgetRequests(): void {
    this.log = []
  }

  record(host: HostName, request: IncomingMessage, path = request.url ?? ''): RequestRecord {
    const { origin, referer } = request.headers
    const from = [origin ?? referer ?? '', request.headers['user-agent'] ?? ''].join(' ').trim()
    const record = { host, method: request.method ?? '', path, from, at: Date.now() }
    this.keep(record)
    return record
  }

  keep(record: RequestRecord): void {
    this.log.push(record)
    if (this.log.length > KEPT_REQUESTS) this.log.splice(0, KEPT_REQUESTS / 2)
  }

  /** The fault that meets this request. A browser sends a request again when a used connection breaks; that counts as one. */
  take(record: RequestRecord, resentByBrowser: boolean): Fault | undefined {
    const fault = this.faults.find((candidate) => matches(candidate, record))
    if (fault?.times === undefined || (fault.kind === 'drop' && resentByBrowser)) return fault
    fault.times -= 1
    if (fault.times <= 0) this.remove(fault)
    return fault
  }

  nextNonsense(): string {
    return nonsense[this.nonsenseCount++ % nonsense.length] ?? ''
  }

  /** Counts for each caller and address apart, so that the same visit meets the same fields. */
  nextOddTurn({ turn = 0 }: Fault, { from, path }: RequestRecord): number {
    const place = `${from} ${path.split('?')[0]}`
    const count = this.oddTurns.get(place) ?? 0
    this.oddTurns.set(place, count + 1)
    return turn + count
  }

  private remove(fault: Fault): void {
    this.faults = this.faults.filter((other) => other !== fault)
  }
}

function matches(filter: Filter, record: RequestRecord): boolean {
  if (filter.host && filter.host !== record.host) return false
  if (filter.method && filter.method !== record.method) return false
  if (filter.from && !record.from.includes(filter.from)) return false
  return !filter.path || containsInOrder(record.path, filter.path.split('*'))
}

function containsInOrder(text: string, parts: string[]): boolean {
  let position = 0
  return parts.every((part) => {
    const found = text.indexOf(part, position)
    position = found + part.length
    return found >= 0
  })
}
