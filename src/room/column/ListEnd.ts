import type { FlashListRef } from '@shopify/flash-list'
import type { ComponentRef, RefObject } from 'react'
import type { ScrollView } from 'react-native'
import { now } from '@/platform/clock'

/** Points from the end that still count as there. */
const NEAR = 20
/** Rows that follow each other faster than this come at once: each new slide would only stop the last. */
const SLIDE_PAUSE_MS = 600

/** Keeps the newest message in view for who is reading there, whatever comes or grows. */
export class ListEnd<Item> {
  private readonly list: RefObject<FlashListRef<Item> | null>
  private isThere = true
  private isSliding = false
  private height = 0
  private lastGrowth = 0

  constructor(list: RefObject<FlashListRef<Item> | null>) {
    this.list = list
  }

  /** Takes how far the end is away; tells whether the reader counts as there. */
  scroll(distance: number): boolean {
    const isNear = distance <= NEAR
    if (isNear) this.isSliding = false
    if (!this.isSliding) this.isThere = isNear
    return this.isThere
  }

  /** After each drawing. True when the messages don't even fill the view. */
  follow(): boolean {
    const list = this.list.current
    const viewHeight = list?.getWindowSize().height ?? 0
    // A covered screen has no height.
    if (!list || viewHeight === 0) return false
    const rows = list.getChildContainerDimensions().height
    const height = rows - viewHeight
    if (height !== this.height) {
      const isFirst = this.height === 0
      this.height = height
      if (this.isThere) this.show(!isFirst && now() - this.lastGrowth > SLIDE_PAUSE_MS)
      this.lastGrowth = now()
    }
    return height < 0
  }

  show(isAnimated: boolean): void {
    this.isThere = true
    this.isSliding = true
    if (isAnimated) this.scrollToEnd(true)
    // A phone scrolls before the drawing with which it is told to: a jump would end where the list ended until now.
    else requestAnimationFrame(() => this.scrollToEnd(false))
  }

  /** The reader has taken the list in hand. */
  stop(): void {
    this.isSliding = false
  }

  leave(): void {
    this.isSliding = false
    this.isThere = false
  }

  private scrollToEnd(animated: boolean): void {
    const scroller = this.list.current?.getNativeScrollRef() as ComponentRef<typeof ScrollView> | null | undefined
    scroller?.scrollToEnd({ animated })
  }
}
