import { hash } from 'node:crypto'
import sharp from 'sharp'
import { endpoints, FileAnswer, Refusal, type Subsystem } from '../base/router.ts'
import { requireUser } from './session.ts'

/** Pictures are named by their path in the picture service, never by an address elsewhere. */
export const PICTURE_PATH = /^[\w./-]{1,200}$/

/** Whoever shows a picture has to unfold all of its points, however few bytes they take. */
const MOST_POINTS = 40_000_000

/** How JPEG, PNG, WebP and GIF begin. What a sender says of a file proves nothing, and a vector drawing may bring scripts. */
const BEGINNINGS = /^(\xff\xd8\xff|\x89PNG\r\n|RIFF[^]{4}WEBP|GIF8[79]a)/

/** Format and size, which stand in the head of the file; nothing where it is no picture. */
async function readHead(bytes: Uint8Array) {
  if (!BEGINNINGS.test(Buffer.from(bytes.subarray(0, 12)).toString('latin1'))) return undefined
  const picture = sharp(bytes, { limitInputPixels: false })
  return picture.metadata().catch(() => undefined)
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
      const head = await readHead(picture)
      if (!head) throw new Refusal('400', '请选择图片')
      if (head.width * head.height > MOST_POINTS) throw new Refusal('400', '图片尺寸过大，请选择4000万像素以内的图片')
      // The same picture has the same name, so that a post which is sent again is the same, too.
      const name = `${hash('sha256', picture)}.${head.format}`
      db.run('INSERT OR IGNORE INTO uploads VALUES (?, ?, ?)', name, `image/${head.format}`, picture)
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
