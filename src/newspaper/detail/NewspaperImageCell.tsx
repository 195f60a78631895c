import { observer } from 'mobx-react-lite'
import { useImperativeHandle, type ComponentType, type Ref } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import type { Count } from '@/app/base/records'
import { CommentOff } from '@/components/drawing/CommentOff'
import { Eye } from '@/components/drawing/Eye'
import { FavouriteOff } from '@/components/drawing/FavouriteOff'
import { HotFlame } from '@/components/drawing/HotFlame'
import { LikeOff } from '@/components/drawing/LikeOff'
import { findColor } from '@/components/widget/ColorTheme'
import { downloadImageToAlbum } from '@/components/widget/downloadImageToAlbum'
import { digitalConversion } from '@/components/widget/formatting'
import { generalIcons } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { lotteryStore } from '@/lottery/LotteryStore'
import { getFullImageUrl } from '@/net/pictureAddresses'
import type { NewspaperIssue } from '@/newspaper/types'
import { IssuePicture, PICTURE_WIDTH, PLAIN_HEIGHT } from './IssuePicture'

export type NewspaperImageCellHandle = { downloadAction: () => void }

type NewspaperImageCellProps = {
  ref?: Ref<NewspaperImageCellHandle>
  detail: NewspaperIssue
  /** Hears of a press on the likes (0) or the favourites (2). */
  focusClick?: (issue: NewspaperIssue, counter: 0 | 2) => void
}

/** The picture of an issue with its counters. */
export const NewspaperImageCell = observer(function NewspaperImageCell({ ref, detail, focusClick }: NewspaperImageCellProps) {
  const url = getFullImageUrl(detail.imgPath)
  const game = lotteryStore.findGameByType('gameType', detail.gameType)
  useImperativeHandle(ref, () => ({
    downloadAction() {
      if (url) void downloadImageToAlbum(url)
    },
  }))

  return (
    <View style={styles.cell}>
      {url ? <IssuePicture url={url} /> : <NoPicture />}
      <View style={styles.counters}>
        <Counter icon={LikeOff} count={detail.totalLikeCount} onPress={() => focusClick?.(detail, 0)} />
        <Counter icon={CommentOff} count={detail.replyCount} />
        <Counter icon={FavouriteOff} count={detail.favoriteCount} onPress={() => focusClick?.(detail, 2)} />
        <Counter icon={Eye} count={detail.readCount} />
        <View style={styles.game}>
          {detail.isHot === 'y' && <HotFlame width={ICON_SIZE} />}
          <Text style={styles.text}>{game?.gameTypeShortName}</Text>
        </View>
      </View>
    </View>
  )
})

type CounterProps = { icon: ComponentType<{ width?: number }>; count?: Count; onPress?: () => void }

function Counter({ icon: Icon, count, onPress }: CounterProps) {
  return (
    <Pressable disabled={!onPress} onPress={onPress} style={styles.counter}>
      <Icon width={ICON_SIZE} />
      <Text style={styles.text}>{digitalConversion(count)}</Text>
    </Pressable>
  )
}

function NoPicture() {
  return (
    <View style={styles.empty}>
      <Image source={generalIcons('mine_staremptyt')} style={styles.emptyPicture} />
      <Text style={styles.text}>暫無圖紙</Text>
    </View>
  )
}

const ICON_SIZE = unit(44)

const styles = StyleSheet.create({
  cell: {
    alignSelf: 'center',
    width: PICTURE_WIDTH,
    borderRadius: unit(14),
    backgroundColor: '#fff',
    overflow: 'hidden',
  },
  counters: {
    flexDirection: 'row',
    alignItems: 'center',
    height: unit(80),
    paddingHorizontal: unit(16),
  },
  counter: { flexDirection: 'row', alignItems: 'center', gap: unit(6), marginRight: unit(24) },
  game: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: unit(6) },
  text: { color: findColor('home_string_1'), fontSize: unit(26) },
  empty: { alignItems: 'center', justifyContent: 'center', gap: 8, height: PLAIN_HEIGHT },
  emptyPicture: { width: 96, height: 96 },
})
