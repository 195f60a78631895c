import type { Size } from '@/platform/types'

export type Point = { x: number; y: number }

/** How a picture lies in its window: enlarged by `scale` around the middle, then moved. */
export type Zoom = Point & { scale: number }

export const unzoomed: Zoom = { scale: 1, x: 0, y: 0 }

const LARGEST = 6
const DOUBLE_TAP = 2.5

const between = (least: number, value: number, most: number): number => Math.min(most, Math.max(least, value))

/** The picture's size when it is fitted into the window. */
export function fitSize(picture: Size, window: Size): Size {
  const scale = Math.min(window.width / picture.width, window.height / picture.height)
  return { width: picture.width * scale, height: picture.height * scale }
}

/** Keeps the picture's edges at or beyond the window's, and a side that has room to spare in the middle. */
export function keepInside(zoom: Zoom, fitted: Size, window: Size): Zoom {
  const reachX = Math.max(0, (fitted.width * zoom.scale - window.width) / 2)
  const reachY = Math.max(0, (fitted.height * zoom.scale - window.height) / 2)
  return { scale: zoom.scale, x: between(-reachX, zoom.x, reachX), y: between(-reachY, zoom.y, reachY) }
}

/** Enlarges so that what lay under `from` lies under `to`. Points count from the window's middle. */
export function zoomAround(zoom: Zoom, scale: number, from: Point, to: Point = from): Zoom {
  const next = between(0.8, scale, LARGEST)
  const growth = next / zoom.scale
  return { scale: next, x: to.x - (from.x - zoom.x) * growth, y: to.y - (from.y - zoom.y) * growth }
}

/** A tall newspaper page fills the window's width at a double tap. */
export function doubleTapZoom(zoom: Zoom, point: Point, fitted: Size, window: Size): Zoom {
  if (zoom.scale > 1.01) return unzoomed
  return zoomAround(zoom, Math.max(DOUBLE_TAP, window.width / fitted.width), point)
}
