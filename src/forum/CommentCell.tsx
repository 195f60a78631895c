import { memo, useMemo } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { formatTimestamp, getTimeDifferenceInMinutes } from '@/app/base/dates'
import { useTapLimit } from '@/app/base/limitTaps'
import { findColor } from '@/components/widget/ColorTheme'
import { fastImageIcons } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { CommentPicture } from './CommentPicture'
import { CommentReactions } from './CommentReactions'
import { isDeepAnswer, orderAnswers, type Comment } from './comments'
import { UserAvatar } from './UserAvatar'

export const CommentClickAction = { likeAction: 0, replyAction: 1, expandAction: 2 } as const

export type CommentClickAction = (typeof CommentClickAction)[keyof typeof CommentClickAction]

type CommentCellProps = {
  cellModel: Comment
  focusClick: (comment: Comment, action: CommentClickAction) => void
  replyItemAction: (comment: Comment, reply: Comment, action: CommentClickAction) => void
}

const EXPAND_PAUSE_MS = 3000

/** A comment with its thread. */
export const CommentCell = memo(function CommentCell({ cellModel, focusClick, replyItemAction }: CommentCellProps) {
  const { size, answers } = cellModel
  const shown = useMemo(() => orderAnswers(cellModel), [cellModel])
  return (
    <View style={styles.cell}>
      <View style={styles.row}>
        <UserAvatar user={cellModel} size={64} />
        <View style={styles.body}>
          <Text numberOfLines={2} style={styles.name}>
            {cellModel.nickname}
          </Text>
          <Text style={styles.time}>{formatTimestamp(cellModel.postTime)}</Text>
          <Said by={cellModel} />
          <CommentReactions
            isLiked={cellModel.likeStatus === 'y'}
            likeCount={cellModel.likeCount}
            onReply={() => focusClick(cellModel, CommentClickAction.replyAction)}
            onLike={() => focusClick(cellModel, CommentClickAction.likeAction)}
          />
        </View>
      </View>
      {size > 0 &&
        shown.map((reply) => (
          <Reply key={reply.postId} reply={reply} head={cellModel} onPress={(action) => replyItemAction(cellModel, reply, action)} />
        ))}
      {size > answers.length && (
        <ExpandRow
          label={answers.length > 0 ? '展开更多条回复' : `展开${size}条回复`}
          onPress={() => focusClick(cellModel, CommentClickAction.expandAction)}
        />
      )}
    </View>
  )
})

type ReplyProps = { reply: Comment; head: Comment; onPress: (action: CommentClickAction) => void }

function Reply({ reply, head, onPress }: ReplyProps) {
  const isDeep = isDeepAnswer(head, reply)
  return (
    <View style={[styles.row, styles.reply, isDeep ? styles.deepReply : null]}>
      <UserAvatar user={reply} size={41.6} />
      <View style={styles.body}>
        <Text numberOfLines={2} style={styles.replyName}>
          {reply.nickname} › {isDeep ? reply.toNickname : head.nickname}
        </Text>
        <Said by={reply} />
        <CommentReactions
          time={getTimeDifferenceInMinutes(reply.postTime)}
          isLiked={reply.likeStatus === 'y'}
          likeCount={reply.likeCount}
          onReply={() => onPress(CommentClickAction.replyAction)}
          onLike={() => onPress(CommentClickAction.likeAction)}
        />
      </View>
    </View>
  )
}

function Said({ by: { postContent, picture } }: { by: Comment }) {
  return (
    <>
      {postContent.trim() !== '' && <Text style={styles.text}>{postContent}</Text>}
      {picture !== null && <CommentPicture path={picture} />}
    </>
  )
}

function ExpandRow({ label, onPress }: { label: string; onPress: () => void }) {
  const expand = useTapLimit(onPress, EXPAND_PAUSE_MS)
  return (
    <Pressable accessibilityRole="button" hitSlop={8} onPress={expand} style={styles.expand}>
      <View style={styles.dash} />
      <Text style={styles.expandText}>{label}</Text>
      <Image source={fastImageIcons('detail_replay_expand')} style={styles.expandIcon} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  cell: {
    paddingHorizontal: unit(20),
    paddingVertical: unit(24),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: findColor('home_list_bg'),
  },
  row: { flexDirection: 'row', gap: unit(16) },
  body: { flex: 1, gap: unit(8) },
  name: { color: findColor('home_string_0'), fontSize: unit(28), fontWeight: '600' },
  time: { color: findColor('home_string_1'), fontSize: unit(24) },
  text: { color: findColor('home_string_0'), fontSize: unit(30), lineHeight: unit(44) },
  reply: { marginTop: unit(24), marginLeft: unit(84) },
  deepReply: { marginLeft: unit(144) },
  replyName: { color: findColor('home_string_2'), fontSize: unit(26) },
  expand: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: unit(10),
    marginTop: unit(20),
    marginLeft: unit(84),
  },
  dash: { width: 25, height: 1, backgroundColor: findColor('home_string_1') },
  expandText: { color: findColor('home_string_2'), fontSize: unit(26) },
  expandIcon: { width: 22, height: 22 },
})
