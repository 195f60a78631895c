import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { navigate, push } from '@/app/navigation'
import { formatTimestamp, type Time } from '@/base/dates'
import { Author as Writer } from '@/people/Author'
import { ActionType, AuthorCard } from '@/people/AuthorCard'
import { DetailRank } from '@/people/DetailRank'

export type Author = {
  userId: string
  nickname?: string
  avatar?: string
  /** Which of his earlier writings the card leads to. */
  history: 'graphicSolution' | 'userPublic'
}

/** Who it is from, and his place among the popular ones. */
export const AuthorRows = observer(function AuthorRows({ author, time }: { author: Author; time?: Time }) {
  const { userId, history } = author
  const [writer] = useState(() => new Writer())
  useEffect(() => writer.watch(), [writer])
  useEffect(() => void writer.load(userId), [writer, userId])
  const { profile, rank, relationFlag, isReader } = writer
  const canFollow = relationFlag === '0' && !isReader
  const open = (target: ActionType) => {
    if (target === ActionType.HEAD) push('PersonalCenter', { targetUserId: userId })
    else if (target === ActionType.HISTORY) push('HistoricalBBSPosts', { postUserId: userId, historyPostType: history })
  }
  return (
    <>
      <AuthorCard
        author={{ nickname: author.nickname || profile?.nickname, avatar: author.avatar || profile?.avatar }}
        profile={profile}
        time={Number(time) > 0 ? formatTimestamp(time) : undefined}
        onPress={open}
        onFollow={canFollow ? () => void writer.toggleFollow() : undefined}
      />
      {rank !== '' && (
        <DetailRank rankNum={rank} focusClick={() => navigate('ExpertForumRankDetail', { type: '人气榜', rankType: '月榜' })} />
      )}
    </>
  )
})
