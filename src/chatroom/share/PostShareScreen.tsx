import { observer } from 'mobx-react-lite'
import { useCallback, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { emitEvent } from '@/app/base/events'
import { useTapLimit } from '@/app/base/limitTaps'
import type { ForumPost } from '@/app/base/records'
import { goBack } from '@/app/navigation'
import { SharedPostCard } from '@/chatroom/SharedPostCard'
import { findColor } from '@/components/widget/ColorTheme'
import { PagedCardsView } from '@/components/widget/PagedListView'
import { ResetBar } from '@/components/widget/ResetBar'
import { tileStyles } from '@/components/widget/tileStyles'
import { Picks } from '@/room/Picks'
import { RoomNotices } from '@/room/RoomNotices'
import { useOwnPosts } from './useOwnPosts'

const SUBMIT_PAUSE_MS = 2000

/** Shares posts of the user's own with the room beneath, in the order in which they are chosen. */
export default observer(function PostShareScreen() {
  const list = useOwnPosts()
  const [picks] = useState(() => new Picks<ForumPost>(({ postId }) => [String(postId)]))
  const submit = useTapLimit(() => {
    emitEvent('chatRoomUpdateCreation', [...picks.list])
    goBack()
  }, SUBMIT_PAUSE_MS)
  const renderItem = useCallback(({ item }: { item: ForumPost }) => <ChoosablePost post={item} picks={picks} />, [picks])

  const hasChoice = picks.list.length > 0
  return (
    <View style={styles.screen}>
      <PagedCardsView list={list} keyExtractor={idOf} renderItem={renderItem} contentContainerStyle={tileStyles.columns} />
      <ResetBar onReset={picks.clear} title="提交" onConfirm={submit} canConfirm={hasChoice} />
      <RoomNotices />
    </View>
  )
})

const idOf = ({ postId }: ForumPost): string => String(postId)

const ChoosablePost = observer(function ChoosablePost({ post, picks }: { post: ForumPost; picks: Picks<ForumPost> }) {
  const shown = useMemo(() => ({ ...post, img: post.attachments?.[0]?.url }), [post])
  const choose = useCallback(() => picks.tap(post), [picks, post])
  return <SharedPostCard post={shown} onPress={choose} onHeartPress={choose} place={picks.placeOf(post)} />
})

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: findColor('home_bg') } })
