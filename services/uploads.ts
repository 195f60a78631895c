import { randomUUID } from 'node:crypto'
import { endpoints, FileAnswer, Refusal, type Subsystem } from './router.ts'

/** Pictures that users send. */
export const uploads: Subsystem = {
  name: 'uploads',
  tables: 'CREATE TABLE uploads (name TEXT PRIMARY KEY, type TEXT, bytes BLOB)',

  upload: endpoints({
    'POST /upload/single': async ({ bytes, headers, db }) => {
      const sent = new Response(new Uint8Array(bytes), { headers: { 'content-type': headers['content-type'] ?? '' } })
      // The types of the app's own FormData stand in the way: it can't read forms.
      const form = (await sent.formData()) as unknown as Map<string, unknown>
      const file = form.get('file')
      if (!(file instanceof File) || !file.type.startsWith('image/')) throw new Refusal('400', '请选择图片')
      const name = randomUUID()
      db.run('INSERT INTO uploads VALUES (?, ?, ?)', name, file.type, new Uint8Array(await file.arrayBuffer()))
      return { path: `uploads/${name}` }
    },
  }),

  picture: endpoints({
    'GET /uploads/:name': ({ db, params }) => {
      const kept = db.get<{ type: string; bytes: Uint8Array }>('SELECT * FROM uploads WHERE name = ?', params.name)
      return kept && new FileAnswer(Buffer.from(kept.bytes), kept.type)
    },
  }),
}
