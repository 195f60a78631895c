import type { IncomingMessage } from 'node:http'

/** The longest post, all in colours. */
const MOST_BYTES = 400_000
/** Photos come compressed. */
export const MOST_PHOTO_BYTES = 12_000_000

/** 413: more was sent than anybody needs to. */
export class TooLong extends Error {}

export async function readBody(request: IncomingMessage, most = MOST_BYTES): Promise<Buffer> {
  if (Number(request.headers['content-length']) > most) throw new TooLong()
  const chunks: Buffer[] = []
  let length = 0
  // Leaving the loop early would else cut the connection before the answer.
  for await (const chunk of request.iterator({ destroyOnReturn: false })) {
    chunks.push(chunk as Buffer)
    length += (chunk as Buffer).length
    if (length > most) throw new TooLong()
  }
  return Buffer.concat(chunks)
}
