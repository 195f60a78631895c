import type { Page } from 'playwright-core'

type Picture = { data: string; time: number }

export type Stretch = {
  /** When the list could be read, from and to. */
  times: [number, number][]
  /** The part of the screen that is looked at, in points. */
  area: { left: number; top: number; width: number; height: number }
  /** What shows where no card is. */
  colours: string[]
}

/** Takes pictures of the screen, in half its size, until the function that it gives is called. */
export async function filmScreen(page: Page): Promise<() => Promise<Picture[]>> {
  const device = await page.context().newCDPSession(page)
  const pictures: Picture[] = []
  device.on('Page.screencastFrame', ({ data, metadata, sessionId }) => {
    pictures.push({ data, time: metadata.timestamp! * 1000 })
    void device.send('Page.screencastFrameAck', { sessionId })
  })
  const { width, height } = page.viewportSize()!
  await device.send('Page.startScreencast', { format: 'jpeg', quality: 90, maxWidth: width / 2, maxHeight: height / 2 })
  return async () => {
    await device.send('Page.stopScreencast')
    return pictures
  }
}

/** The share of the area that is plain ground on these pictures. Runs in the page, which can read them. */
export async function measureGround([pictures, { times, area, colours }]: readonly [Picture[], Stretch]): Promise<number> {
  // Larger than the seams between cards.
  const CELL = 8
  const SAME = 4
  const canvas = new OffscreenCanvas(innerWidth / 2, innerHeight / 2)
  const context = canvas.getContext('2d', { willReadFrequently: true })!
  const grounds = colours.map((colour) => colour.match(/\d+/g)!.map(Number))
  let [cells, plain] = [0, 0]
  for (const { data, time } of pictures) {
    if (!times.some(([from, to]) => time >= from && time < to)) continue
    const bytes = Uint8Array.from(atob(data), (sign) => sign.charCodeAt(0))
    context.drawImage(await createImageBitmap(new Blob([bytes])), 0, 0, canvas.width, canvas.height)
    for (let y = area.top / 2; y + CELL <= (area.top + area.height) / 2; y += CELL) {
      for (let x = area.left / 2; x + CELL <= (area.left + area.width) / 2; x += CELL) {
        const points = context.getImageData(x, y, CELL, CELL).data
        const isPlain = (ground: number[]) =>
          points.every((value, place) => place % 4 === 3 || Math.abs(value - ground[place % 4]!) <= SAME)
        cells++
        plain += Number(grounds.some(isPlain))
      }
    }
  }
  return plain / cells
}
