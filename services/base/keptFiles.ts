import { createHash, randomUUID } from 'node:crypto'
import { readFile, rename, writeFile } from 'node:fs/promises'

/** A file name that stands for exactly this text. */
export const nameFor = (text: string): string => createHash('sha1').update(text).digest('hex')

/** The file's content; made and written first when it is not there. Half a file never stays behind. */
export async function keepFile(path: string, make: () => Promise<Buffer>): Promise<Buffer> {
  const kept = await readFile(path).catch(() => undefined)
  if (kept) return kept
  const content = await make()
  const draft = `${path}.${randomUUID()}`
  await writeFile(draft, content)
  await rename(draft, path)
  return content
}
