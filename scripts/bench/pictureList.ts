import { execFileSync } from 'node:child_process'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { startWorld, type World } from '../../e2e/world.ts'
import { root } from '../webBuild.ts'
import { measureLongFrames } from './longFrames.ts'

/** Newspapers come in many formats; each is drawn once. */
const pictures = Array.from({ length: 25 }, (_, index) => {
  const hue = index * 14
  const lines = Array.from(
    { length: 60 },
    (_line, row) => `<rect x="${(row * 37) % 90}" y="${row * 25}" width="${200 + ((row * 71) % 300)}" height="12"/>`,
  )
  const page = `<rect width="600" height="100%" fill="hsl(${hue} 70% 90%)"/><g fill="hsl(${hue} 60% 45%)">${lines.join('')}</g>`
  return new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" width="600" height="${500 + index * 40}">${page}</svg>`).render().asPng()
})

async function measureList(world: World, address: string): Promise<number> {
  const { page } = await world.visit(address, async ({ page }) => {
    await page.route(/\/pictures\/\d+/, (route) => {
      const number = Number(/(\d+)\.png/.exec(route.request().url())?.[1])
      return route.fulfill({ contentType: 'image/png', body: pictures[number % pictures.length] })
    })
  })
  await page.waitForLoadState('networkidle')
  const share = await measureLongFrames(page)
  await page.context().close()
  return share
}

/** Share of frames over 50 ms while a thousand cards fly by on a slow phone: picture cards, and empty boxes in their place. */
export async function measurePictureList(): Promise<{ cards: number; boxes: number }> {
  const folder = join(root, 'dist', 'bench', 'pictureList')
  const env = { ...process.env, MIREVO_ENTRY: 'scripts/bench/PictureList.tsx' }
  execFileSync('expo', ['export', '-p', 'web', '--output-dir', folder], { cwd: root, stdio: 'ignore', env })
  const world = await startWorld({ app: folder })
  try {
    return { boxes: await measureList(world, '/?boxes'), cards: await measureList(world, '/') }
  } finally {
    await world.close()
  }
}
