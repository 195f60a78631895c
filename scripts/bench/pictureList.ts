import { execFileSync } from 'node:child_process'
import { createReadStream, existsSync } from 'node:fs'
import { createServer, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { chromium, type Browser } from 'playwright-core'
import { root } from '../webBuild.ts'

const folder = join(root, 'dist', 'bench', 'pictureList')
const PHONE = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, isMobile: true, hasTouch: true }
const SLOWDOWN = 4
const POINTS_PER_SECOND = 6000
const LONG_FRAME_MS = 50

/** Newspapers come in many formats; each is drawn once. */
const pictures = Array.from({ length: 25 }, (_, index) => {
  const height = 500 + index * 40
  const stripes = Array.from({ length: 60 }, (_stripe, row) => `<rect x="${(row * 37) % 90}" y="${row * 25}" width="${200 + ((row * 71) % 300)}" height="12" fill="hsl(${index * 14 + row * 5} 60% 45%)"/>`)
  return new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" width="600" height="${height}"><rect width="600" height="100%" fill="hsl(${index * 14} 70% 90%)"/>${stripes.join('')}</svg>`).render().asPng()
})

function answer(path: string, response: ServerResponse): void {
  if (path === '/settings.js') {
    response.end('globalThis.__MIREVO_SETTINGS__ = { prod: { IMAGE_HOST: `${location.origin}/` } }')
    return
  }
  const picture = /^\/pictures\/(\d+)/.exec(path)
  if (picture) {
    response.setHeader('content-type', 'image/png').end(pictures[Number(picture[1]) % pictures.length])
    return
  }
  const file = join(folder, path === '/' ? 'index.html' : path)
  if (!existsSync(file)) {
    response.writeHead(404).end()
    return
  }
  response.setHeader('content-type', { '.html': 'text/html', '.js': 'text/javascript' }[extname(file)] ?? 'application/octet-stream')
  createReadStream(file).pipe(response)
}

async function serve(): Promise<Server> {
  const server = createServer((request, response) => answer(new URL(request.url ?? '/', 'http://localhost').pathname, response))
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  return server
}

/** Scrolls through the whole list as a finger would, and gives the share of frames that took too long. */
async function measure(browser: Browser, address: string): Promise<number> {
  const page = await (await browser.newContext(PHONE)).newPage()
  await page.goto(address, { waitUntil: 'networkidle' })
  const device = await page.context().newCDPSession(page)
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  await page.evaluate(() => {
    const frames: number[] = []
    let last = performance.now()
    const tick = (time: number) => {
      frames.push(time - last)
      last = time
      requestAnimationFrame(tick)
    }
    requestAnimationFrame(tick)
    Object.assign(globalThis, { frames })
  })
  const length = 500 * 330
  await device.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance: -length, speed: POINTS_PER_SECOND, gestureSourceType: 'touch' })
  const frames = await page.evaluate(() => (globalThis as unknown as { frames: number[] }).frames)
  await page.context().close()
  return frames.filter((time) => time > LONG_FRAME_MS).length / frames.length
}

/** Share of frames over 50 ms while a thousand cards fly by on a slow phone: picture cards, and empty boxes in their place. */
export async function measurePictureList(): Promise<{ cards: number; boxes: number }> {
  const env = { ...process.env, MIREVO_ENTRY: 'scripts/bench/PictureList.tsx' }
  execFileSync('expo', ['export', '-p', 'web', '--output-dir', folder], { cwd: root, stdio: 'ignore', env })
  const server = await serve()
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium', args: ['--no-sandbox'] })
  try {
    const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`
    return { boxes: await measure(browser, `${address}?boxes`), cards: await measure(browser, address) }
  } finally {
    await browser.close()
    server.close()
  }
}
