import type { IncomingMessage } from 'node:http'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'

type Encoding = 'br' | 'gzip'

const compressible = /^(text|application)\/|svg|ttf/

/** Smaller bodies fit into one packet either way. */
const LEAST_BYTES = 1_000

/** How to shorten a body of this type for the one who asks, if at all. */
export function encodingFor({ headers }: IncomingMessage, type: string, bytes: Buffer): Encoding | undefined {
  if (!compressible.test(type) || bytes.length < LEAST_BYTES) return undefined
  const accepted = String(headers['accept-encoding'] ?? '')
  return (['br', 'gzip'] as const).find((name) => accepted.includes(name))
}

/** `quality` goes up to 11; from 5 on it takes long enough to be worth keeping the result. */
export const compress = (encoding: Encoding, bytes: Buffer, quality: number): Promise<Buffer> =>
  encoding === 'br' ? promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } }) : promisify(gzip)(bytes)
