import type { ReactElement, Ref } from 'react'

export type ColumnItem = { key: string }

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
  /** Rows of one kind may take each other's place. */
  kindOf: (item: Item) => string
  onDrag: () => void
  /** Whether the reader is at the end. */
  onEndChange: (isAtEnd: boolean) => void
  /** The oldest row is near. */
  onNearBeginning: () => void
}
