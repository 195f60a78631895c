import { Component, type ReactNode } from 'react'
import { messageOf } from '@/net/diagnostics'

type RowBoundaryProps<Item> = { item: Item; draw: (item: Item) => ReactNode }

/** Called in here, an error of the drawing function itself is caught too. */
function Row<Item>({ item, draw }: RowBoundaryProps<Item>): ReactNode {
  return draw(item)
}

/** Around one row of a list: a record that can't be drawn is left out, and its neighbours stay. */
export class RowBoundary<Item> extends Component<RowBoundaryProps<Item>, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown): void {
    console.warn(`A row was left out: ${messageOf(error)}`)
  }

  /** Lists draw other records in the same place. */
  override componentDidUpdate({ item }: RowBoundaryProps<Item>): void {
    if (this.state.hasFailed && item !== this.props.item) this.setState({ hasFailed: false })
  }

  override render(): ReactNode {
    return this.state.hasFailed ? null : <Row {...this.props} />
  }
}
