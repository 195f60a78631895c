import type { IncomingMessage } from 'node:http'

/** Photos come compressed; nothing else that the app sends is nearly as long. */
const MOST_BYTES = 12_000_000

/** 413: more was sent than anybody needs to. */
export class TooLong extends Error {}

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  if (Number(request.headers['content-length']) > MOST_BYTES) throw new TooLong()
  const chunks: Buffer[] = []
  let length = 0
  // Leaving the loop early would else cut the connection before the answer.
  for await (const chunk of request.iterator({ destroyOnReturn: false })) {
    chunks.push(chunk as Buffer)
    length += (chunk as Buffer).length
    if (length > MOST_BYTES) throw new TooLong()
  }
  return Buffer.concat(chunks)
}
