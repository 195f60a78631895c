import { StyleSheet } from 'react-native'
import { getScreenLayouts, unit } from '@/components/widget/layout'

export const MESSAGE_ACTION_MENU_WIDTH = 220
export const MESSAGE_ACTION_MENU_ARROW_WIDTH = 28
export const MESSAGE_ACTION_MENU_ARROW_HEIGHT = 24
const GAP = 8

export type Box = { x: number; y: number; width: number; height: number }

/** Where something stands in the view that the menu lies over, and how large that view is. */
export type MessageAnchor = Box & { hostWidth?: number; hostHeight?: number }

export type MenuPlacement = 'above' | 'side-left' | 'side-right'

export type MenuHostPosition = { left: number; top: number; blockWidth: number; blockHeight: number }

const between = (least: number, value: number, most: number): number => Math.max(least, Math.min(value, most))

/** Where the menu of a message goes, pointer included: beside it, on the other side where there is no room, or above. */
export function computeMenuHostPosition(anchor: MessageAnchor, placement: MenuPlacement, bottomInset = 0): MenuHostPosition {
  const { x, y, width, height } = anchor
  const screen = getScreenLayouts()
  const hostWidth = anchor.hostWidth ?? screen.width
  const usableHeight = Math.max(0, (anchor.hostHeight ?? screen.height) - bottomInset)
  const menuWidth = unit(MESSAGE_ACTION_MENU_WIDTH)
  const menuHeight = unit(156) + StyleSheet.hairlineWidth
  const gap = unit(GAP)

  if (placement === 'above') {
    const blockHeight = menuHeight + unit(MESSAGE_ACTION_MENU_ARROW_HEIGHT) + gap
    const left = between(0, x + width - menuWidth, Math.max(0, hostWidth - menuWidth))
    return { left, top: Math.max(0, y - blockHeight), blockWidth: menuWidth, blockHeight }
  }

  const blockWidth = menuWidth + unit(MESSAGE_ACTION_MENU_ARROW_WIDTH)
  const before = x - blockWidth - gap
  const after = x + width + gap
  const isBefore = placement === 'side-left' ? before >= 0 : after + blockWidth > hostWidth
  return {
    left: between(0, isBefore ? before : after, Math.max(0, hostWidth - blockWidth)),
    top: Math.max(0, Math.min(y + (height - menuHeight) / 2, usableHeight - menuHeight)),
    blockWidth,
    blockHeight: menuHeight,
  }
}
