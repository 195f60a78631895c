import type { ReactElement, Ref } from 'react'

export type ColumnItem = { key: string }

/** How far the reader is from the newest row. Who is near may see the next one soon. */
export type EndDistance = 'there' | 'near' | 'far'

/** Screens. */
const NEAR = 2

export const endDistance = (isThere: boolean, screens: number): EndDistance => (isThere ? 'there' : screens < NEAR ? 'near' : 'far')

export type MessageColumnHandle = {
  scrollToEnd(): void
  /** Resolves when the row is in view. */
  scrollTo(key: string): Promise<void>
}

export type MessageColumnProps<Item extends ColumnItem> = {
  ref: Ref<MessageColumnHandle>
  /** Oldest first. */
  items: readonly Item[]
  /** Stands at the top, also when a few rows stand at the bottom. */
  header: ReactElement
  renderItem: (item: Item) => ReactElement
  /** Points at the upper edge in which rows fade away. */
  fade?: number
  /** Rows of one kind may take each other's place. */
  kindOf: (item: Item) => string
  onDrag: () => void
  onEndChange: (distance: EndDistance) => void
  /** The oldest row is near. */
  onNearBeginning: () => void
}
