import type { IncomingHttpHeaders } from 'node:http'
import type { Clock } from './clock.ts'
import type { Database } from './database.ts'
import type { Fields } from './fields.ts'
import type { Pace } from './pace.ts'
import type { PictureStore } from './pictureStore.ts'
import type { RoomSockets } from './roomSockets.ts'
import type { ServiceName, ServiceUrls } from './serviceTable.ts'
import type { VoicePasses } from './voicePasses.ts'

/**
 * Adding an endpoint
 *
 * Each subsystem has a file that gives a `Subsystem`: its tables, its first content and, for each
 * service, its endpoints. A new file joins the list in `subsystems.ts`. An endpoint is a line or two:
 *
 *   business: endpoints({
 *     'POST /biz/visit/add': (call) =>
 *       call.db.run('INSERT INTO visits VALUES (?, ?)', requireUser(call).user_id, call.body.text('targetUserId')),
 *   })
 *
 * The path is what follows the service's base; `:name` stands for one segment, `*name` for all that
 * is left, and both arrive in `call.params`. What the handler gives is the answer: business, room,
 * upload and client-id services wrap it in their envelope, the others send it as it is and answer
 * 404 for `undefined`. `throw new Refusal(code, message)` refuses.
 */
export type Subsystem = {
  name: string
  /** CREATE TABLE statements. When they change, the subsystem's tables are made and filled anew. */
  tables?: string
  /** Fills the tables, once. The same day gives the same content. */
  seed?(environment: Environment): void
  /** Writes on the accounts again what it once wrote there, after their table was made anew. */
  mendUsers?(environment: Environment): void
  /** What time brings: runs at every start and once a minute. */
  keepUp?(environment: Environment): void
  /** Path to SVG text, drawn when first asked for, or to a picture as it is. Both picture services serve it. */
  pictures?: Endpoints
} & Partial<Record<ServiceName, Endpoints>>

/** What every endpoint can reach. */
export type Environment = {
  db: Database
  clock: Clock
  urls: ServiceUrls
  pictures: PictureStore
  sockets: RoomSockets
  pace: Pace
  voicePasses: VoicePasses
}

export type Call<Path extends string = string> = Environment & {
  params: Record<ParamsOf<Path>, string>
  query: Fields
  body: Fields
  /** The body as it was sent. */
  bytes: Buffer
  headers: IncomingHttpHeaders
}

type ParamsOf<Path extends string> = Path extends `${infer Segment}/${infer Rest}`
  ? ParamsOf<Segment> | ParamsOf<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name extends `${infer Stem}.${string}`
      ? Stem
      : Name
    : Path extends `*${infer Name}`
      ? Name
      : never

type Handler<Path extends string = string> = (call: Call<Path>) => unknown

export type Endpoints = { pattern: RegExp; names: string[]; handler: Handler }[]

/** Keys read "GET /gr/:code/current". */
export function endpoints<Key extends string>(table: { [Path in Key]: Handler<Path> }): Endpoints {
  return Object.entries<Handler<Key>>(table).map(([key, handler]) => {
    const names = [...key.matchAll(/[:*](\w+)/g)].map(([, name]) => name ?? '')
    const pattern = new RegExp(`^${key.replaceAll('.', '\\.').replace(/:\w+/g, '([^/]+)').replace(/\*\w+/g, '(.*)')}$`)
    return { pattern, names, handler: handler as Handler }
  })
}

/** The handler of a request with its parameters. Paths without parameters go first. */
export function findEndpoint(table: Endpoints, method: string, path: string) {
  const request = `${method} ${path}`
  const [found] = table.filter(({ pattern }) => pattern.test(request)).sort((a, b) => a.names.length - b.names.length)
  if (!found) return undefined
  const values = found.pattern.exec(request)?.slice(1) ?? []
  return {
    handler: found.handler,
    params: Object.fromEntries(found.names.map((name, i) => [name, decodeURIComponent(values[i] ?? '')])),
  }
}

/** The service says no: an envelope without success, or 403 from a service that has no envelope. */
export class Refusal extends Error {
  readonly code: string

  constructor(code: string, message: string) {
    super(message)
    this.code = code
  }
}

/** 404: the path is right, what it names does not exist. */
export class NoSuchThing extends Error {}

/** An answer that is no JSON. */
export class FileAnswer {
  readonly bytes: Buffer
  readonly type: string
  /** Nothing else will ever stand at this address, so whoever has it may keep it. */
  readonly isLasting: boolean

  constructor(content: Buffer | string, type: string, { isLasting = false } = {}) {
    this.bytes = typeof content === 'string' ? Buffer.from(content) : content
    this.type = type
    this.isLasting = isLasting
  }
}
