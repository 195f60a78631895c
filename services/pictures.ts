import { createCipheriv, randomBytes } from 'node:crypto'
import type { Database } from './database.ts'
import { endpoints, FileAnswer, findEndpoint, type Call, type Subsystem } from './router.ts'

export const PICTURE_KEY_ID = '510647'

/** Made up when the data are; only these services and their settings know it. */
export const pictureKey = (db: Database): string => db.get<{ text: string }>('SELECT text FROM picture_key')?.text ?? ''

/** Both picture services: plain files, and sized and encrypted ones for those who have the key. */
export const createPictures = (drawings: Subsystem[]): Subsystem => {
  const table = drawings.flatMap((subsystem) => subsystem.pictures ?? [])

  const draw = async (call: Call, path: string, width?: number): Promise<Buffer | undefined> => {
    const drawing = findEndpoint(table, 'GET', `/${path}`)
    const svg = await drawing?.handler({ ...call, params: drawing.params })
    return typeof svg === 'string' ? call.pictures.png(svg, width) : undefined
  }

  return {
    name: 'pictures',
    tables: 'CREATE TABLE picture_key (text TEXT)',
    seed: ({ db }) => db.insert('picture_key', { text: randomBytes(8).toString('hex') }),
    picture: endpoints({
      'GET /*path': async (call) => {
        const picture = await draw(call, call.params.path)
        return picture && new FileAnswer(picture, 'image/png')
      },
    }),
    secretPicture: endpoints({
      'GET /ping': () => ({}),
      'GET /*path': async (call) => {
        const [, keyId, width, path] = /^\/?msecret-(\w+)-([\d.]+)x[\d.]+-(.+)$/.exec(call.params.path) ?? []
        if (!path || (keyId !== PICTURE_KEY_ID && keyId !== '0')) return undefined
        // Sizes are those of the view; screens have more pixels than that.
        const picture = await draw(call, path, Math.ceil(Number(width) * 2))
        if (!picture) return undefined
        const source = `data:image/png;base64,${picture.toString('base64')}`
        return new FileAnswer(keyId === '0' ? source : encrypt(source, pictureKey(call.db)), 'text/plain')
      },
    }),
  }
}

function encrypt(text: string, key: string): string {
  const cipher = createCipheriv('aes-128-cbc', key, key)
  return cipher.update(text, 'utf8', 'base64') + cipher.final('base64')
}
