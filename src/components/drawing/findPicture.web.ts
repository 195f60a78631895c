import { startTransition } from 'react'
import { whenStill } from '@/platform/whenStill'
import { svgAddress } from './svgText'

/** The screen that brought new drawings stands by then. */
const REST_MS = 2000

/** Style values of the pictures that are made. */
const made = new Map<string, string>()
/** The browser forgets a picture that nobody holds. */
const held: HTMLImageElement[] = []
/** Who waits for each of the others, in the order in which they were first asked for. */
const waiting = new Map<string, Set<() => void>>()
let timer: ReturnType<typeof setTimeout> | undefined
let isMaking = false

/** A drawing as a picture, once there is one. */
export const findPicture = (svg: string): string | undefined => made.get(svg)

/**
 * Has a picture made, and tells when it is there. That costs a browser a whole document, so they are made one after the
 * other when the page is at rest. Gives the way to stop listening.
 */
export function awaitPicture(svg: string, listener: () => void): (() => void) | undefined {
  if (made.has(svg)) return void listener()
  if (!waiting.has(svg)) {
    waiting.set(svg, new Set())
    clearTimeout(timer)
    timer = setTimeout(() => void makeNext(), REST_MS)
  }
  const listeners = waiting.get(svg)!.add(listener)
  return () => void listeners.delete(listener)
}

async function makeNext(): Promise<void> {
  if (isMaking) return
  isMaking = true
  await whenStill()
  const [next] = waiting
  if (next) await make(...next)
  isMaking = false
  if (!next) return
  clearTimeout(timer)
  timer = setTimeout(() => void makeNext())
}

/** One that can't be made stays as it is. */
async function make(svg: string, listeners: Set<() => void>): Promise<void> {
  const image = new Image()
  held.push(image)
  const isMade = await new Promise<boolean>((resolve) => {
    image.onload = () => resolve(true)
    image.onerror = () => resolve(false)
    image.src = svgAddress(svg)
  })
  waiting.delete(svg)
  if (!isMade) return
  made.set(svg, `url("${image.src}")`)
  startTransition(() => listeners.forEach((listener) => listener()))
}
