import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useCallback, useImperativeHandle, useMemo, useState, type ComponentRef, type Ref, type RefObject } from 'react'
import { View } from 'react-native'
import { useNextScreens } from '@/app/useNextScreens'
import { useTapLimit } from '@/base/limitTaps'
import type { GalleryItem } from '@/base/records'
import { ImageTile } from '@/components/widget/ImageTile'
import { MasonryColumns } from '@/components/widget/MasonryColumns'
import { tileStyles } from '@/components/widget/tileStyles'
import { ComponentGalleryCard, type GalleryCardProps } from './ComponentGalleryCard'
import { PromotionCard } from './gallery/PromotionCard'

type GalleryMasonryListHandle = { setListData: (list: readonly GalleryItem[]) => void }

export type GalleryMasonryListProps = Omit<GalleryCardProps, 'data' | 'place'> & {
  ref?: Ref<GalleryMasonryListHandle>
  listData: readonly GalleryItem[]
  /** Takes the view of each newspaper card on screen, by its position. */
  itemRefs?: RefObject<(ComponentRef<typeof View> | null)[]>
  /** Where newspapers are chosen: the place of each among the chosen ones, counted from 1. It may read a store. */
  placeOf?: (item: GalleryItem) => number
  /** Called once each time the end comes near, and again when the list has grown since. */
  onEndReached?: () => void
}

/** A fling stops where the list ends, so it grows well before that. */
const SCREENS_BEFORE_END = 5

/** The first cards have their pictures by then. */
const REST_MS = 1500

/** Newspapers in two columns. It stands in a `TrackedScrollView`, which scrolls it and tells it what to draw. */
export function GalleryMasonryList(props: GalleryMasonryListProps) {
  const { ref, listData, itemRefs, placeOf, onEndReached, sceneType = 'home', isRecommendTab = false } = props
  const [shown, setShown] = useState({ listData, list: listData })
  if (shown.listData !== listData) setShown({ listData, list: listData })
  useImperativeHandle(ref, () => ({ setListData: (list) => setShown((before) => ({ ...before, list })) }), [])

  const hasCards = shown.list.length > 0
  useNextScreens(hasCards && ['NewspaperDetail'], REST_MS)

  // A screen opens once; a choice may be changed at once.
  const open = useTapLimit((item: GalleryItem) => props.onGalleryClick?.(item), placeOf ? 0 : 1000)
  const create = useTapLimit((item: GalleryItem) => props.onCreateGalleryClick?.(item))
  const renderItem = useCallback(
    ({ item, index }: { item: GalleryItem; index: number }) => {
      if (!item) return <View />
      if (item.type === 'a') return <PromotionCard item={item} isStill={placeOf !== undefined} />
      if (item.itemType === 'imageBtn') return <ImageTile url={item.url} height={item.height} showBtn={item.showBtn} />
      const card = { data: item, onGalleryClick: open, sceneType, onCreateGalleryClick: create, isRecommendTab }
      if (placeOf) return <ChoosableCard {...card} placeOf={placeOf} />
      if (!itemRefs) return <ComponentGalleryCard {...card} />
      return (
        <View collapsable={false} ref={(view) => void (itemRefs.current[index] = view)}>
          <ComponentGalleryCard {...card} />
        </View>
      )
    },
    [open, create, sceneType, isRecommendTab, placeOf, itemRefs],
  )

  if (!hasCards) return null
  return (
    <MasonryColumns
      data={shown.list}
      keyExtractor={keyOf}
      renderItem={renderItem}
      onEndReached={onEndReached}
      onEndReachedThreshold={SCREENS_BEFORE_END}
      scrollEnabled={false}
      contentContainerStyle={tileStyles.columns}
    />
  )
}

/** A choice draws only the cards anew whose place changes. */
const ChoosableCard = observer(function ChoosableCard({ placeOf, ...card }: GalleryCardProps & { placeOf: (item: GalleryItem) => number }) {
  const { data } = card
  const place = useMemo(() => computed(() => placeOf(data)), [placeOf, data])
  return <ComponentGalleryCard {...card} place={place.get()} />
})

const keyOf = (item: GalleryItem | undefined, index: number): string => String((item?.targetId || item?.issueId) ?? index)
