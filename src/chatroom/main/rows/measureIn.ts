import type { ComponentRef } from 'react'
import type { View } from 'react-native'
import type { MessageAnchor } from './computeMenuHostPosition'

type Measured = ComponentRef<typeof View> | null

/** Where a view stands in one that lies around it. Nothing while either takes no room. */
export function measureIn(host: Measured, view: Measured): MessageAnchor | null {
  const outer = host?.getBoundingClientRect?.()
  const inner = view?.getBoundingClientRect?.()
  if (!outer || !inner || !(inner.width > 0) || !(inner.height > 0)) return null
  const { x, y, width, height } = inner
  return { x: x - outer.x, y: y - outer.y, width, height, hostWidth: outer.width, hostHeight: outer.height }
}
