import { randomUUID } from 'node:crypto'
import { endpoints, FileAnswer, Refusal, type Subsystem } from '../base/router.ts'
import { requireUser } from './session.ts'

/** Pictures are named by their path in the picture service, never by an address elsewhere. */
export const PICTURE_PATH = /^[\w./-]{1,200}$/

/** How files begin. What a sender says of a file proves nothing, and a vector drawing may bring scripts. */
const beginnings: [type: string, beginning: RegExp][] = [
  ['image/jpeg', /^\xff\xd8\xff/],
  ['image/png', /^\x89PNG\r\n/],
  ['image/webp', /^RIFF[^]{4}WEBP/],
  ['image/gif', /^GIF8[79]a/],
]

const typeOf = (bytes: Uint8Array): string | undefined => {
  const beginning = Buffer.from(bytes.subarray(0, 12)).toString('latin1')
  return beginnings.find(([, pattern]) => pattern.test(beginning))?.[0]
}

/** Pictures that users send. */
export const uploads: Subsystem = {
  name: 'uploads',
  tables: 'CREATE TABLE uploads (name TEXT PRIMARY KEY, type TEXT, bytes BLOB)',

  upload: endpoints({
    'POST /upload/single': async (call) => {
      requireUser(call)
      const { bytes, headers, db } = call
      const sent = new Response(new Uint8Array(bytes), { headers: { 'content-type': headers['content-type'] ?? '' } })
      // The types of the app's own FormData stand in the way: it can't read forms.
      const form = (await sent.formData().catch(() => new Map())) as unknown as Map<string, unknown>
      const file = form.get('file')
      const picture = file instanceof File ? new Uint8Array(await file.arrayBuffer()) : new Uint8Array()
      const type = typeOf(picture)
      if (!type) throw new Refusal('400', '请选择图片')
      const name = randomUUID()
      db.run('INSERT INTO uploads VALUES (?, ?, ?)', name, type, picture)
      return { path: `uploads/${name}` }
    },
  }),

  pictures: endpoints({
    'GET /uploads/:name': ({ db, params }) => {
      const kept = db.get<{ type: string; bytes: Uint8Array }>('SELECT * FROM uploads WHERE name = ?', params.name)
      return kept && new FileAnswer(Buffer.from(kept.bytes), kept.type, { isLasting: true })
    },
  }),
}
