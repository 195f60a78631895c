/** How a ring looks and moves. */
export type WaveLook = {
  /** Points. */
  size: number
  /** Of one growth, in milliseconds. */
  duration: number
  /** Before the first one. */
  delay: number
  scaleFrom: number
  scaleTo: number
  borderColor: string
  borderWidth: number
}
