import { whenStill } from '@/platform/whenStill'
import { svgAddress } from './svgText'

/** The screen that brought new drawings stands by then. */
const REST_MS = 2000

/** Style values of the pictures that are made. */
const made = new Map<string, string>()
/** The browser forgets a picture that nobody holds. */
const held: HTMLImageElement[] = []
const asked = new Set<string>()
const waiting: string[] = []
let timer: ReturnType<typeof setTimeout> | undefined

/**
 * A drawing as a picture, once there is one. The first question has it made: that costs a browser a whole document, so
 * they are made one after the other when the page is at rest.
 */
export function findPicture(svg: string): string | undefined {
  if (!asked.has(svg)) {
    asked.add(svg)
    waiting.push(svg)
    clearTimeout(timer)
    timer = setTimeout(() => void makeNext(), REST_MS)
  }
  return made.get(svg)
}

async function makeNext(): Promise<void> {
  await whenStill()
  const svg = waiting.shift()
  if (svg === undefined) return
  const image = new Image()
  image.onload = image.onerror = () => {
    made.set(svg, `url("${image.src}")`)
    timer = setTimeout(() => void makeNext())
  }
  image.src = svgAddress(svg)
  held.push(image)
}
