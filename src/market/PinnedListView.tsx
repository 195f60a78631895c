import { FlashList } from '@shopify/flash-list'
import type { ReactElement } from 'react'
import type { PagedList } from '@/base/usePagedList'
import { DVUseInsets, SCREENS_BEFORE_END } from '@/components/widget/layout'
import { ListFooter, type FooterTexts } from '@/components/widget/ListFooter'
import { faceOf, useLateFailureToast } from '@/components/widget/PagedListView'
import { RowBoundary } from '@/components/widget/RowBoundary'

type PinnedListViewProps<Item> = {
  list: PagedList<Item>
  /** Scrolls away. */
  header: ReactElement
  /** Stays at the top, above the rows. */
  bar: ReactElement
  renderItem: (item: Item, position: number) => ReactElement | null
  keyOf: (item: Item) => string | undefined
  /** Shows in place of the rows, which then don't grow. */
  instead?: ReactElement
  footer?: FooterTexts
  /** In place of the usual picture, when there are none. */
  empty?: ReactElement
}

const BAR = { isBar: true } as const

/** A paged list below a bar that stays in view, with the usual faces in place of its rows. */
export function PinnedListView<Item extends object>({
  list,
  header,
  bar,
  renderItem,
  keyOf,
  instead,
  ...faces
}: PinnedListViewProps<Item>) {
  const { bottom } = DVUseInsets()
  useLateFailureToast(list.lateFailure)
  const items = instead ? [] : list.items
  const isBar = (item: Item | typeof BAR): item is typeof BAR => item === BAR
  return (
    <FlashList<Item | typeof BAR>
      data={[BAR, ...items]}
      extraData={bar}
      stickyHeaderIndices={STICKY}
      getItemType={(item) => (isBar(item) ? 'bar' : 'row')}
      keyExtractor={(item, position) => (isBar(item) ? 'bar' : (keyOf(item) ?? String(position)))}
      renderItem={({ item, index }) => (isBar(item) ? bar : <RowBoundary item={item} draw={() => renderItem(item, index - 1)} />)}
      maintainVisibleContentPosition={STILL}
      onEndReachedThreshold={SCREENS_BEFORE_END}
      onEndReached={instead ? undefined : list.loadMore}
      showsVerticalScrollIndicator={false}
      ListHeaderComponent={header}
      ListFooterComponent={
        instead ?? (items.length > 0 ? <ListFooter list={list} texts={faces.footer} /> : faceOf({ list, empty: faces.empty }))
      }
      contentContainerStyle={{ paddingBottom: bottom }}
    />
  )
}

const STICKY = [0]
/** Another tab's rows have nothing to do with those that were there. */
const STILL = { disabled: true }
