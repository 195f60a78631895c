import { type ReactElement, useState } from 'react'
import { View } from 'react-native'
import type { PagedList } from '@/base/usePagedList'
import { DVUseInsets } from '@/components/widget/layout'
import { ListFooter, type FooterTexts } from '@/components/widget/ListFooter'
import { MasonryColumns } from '@/components/widget/MasonryColumns'
import { faceOf, useLateFailureToast } from '@/components/widget/PagedListView'
import { TrackedScrollView } from '@/components/widget/TrackedScrollView'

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
  const [height, setHeight] = useState({ view: 0, bar: 0 })
  return (
    <TrackedScrollView
      stickyHeaderIndices={STICKY}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      onLayout={({ nativeEvent: { layout } }) => setHeight((known) => ({ ...known, view: layout.height || known.view }))}
      contentContainerStyle={{ paddingBottom: bottom }}
    >
      {header}
      <View onLayout={({ nativeEvent: { layout } }) => setHeight((known) => ({ ...known, bar: layout.height || known.bar }))}>{bar}</View>
      {/* As high as the page below the bar, so that the bar stays where it is while other rows come. */}
      <View style={{ minHeight: height.view - height.bar - bottom }}>
        {instead ?? (
          <MasonryColumns
            data={list.items}
            numColumns={1}
            keyExtractor={(item, position) => keyOf(item) ?? String(position)}
            renderItem={({ item, index }) => renderItem(item, index)}
            onEndReached={list.loadMore}
            ListEmptyComponent={faceOf({ list, empty: faces.empty })}
            ListFooterComponent={<ListFooter list={list} texts={faces.footer} />}
            scrollEnabled={false}
          />
        )}
      </View>
    </TrackedScrollView>
  )
}

const STICKY = [1]
