import { observer } from 'mobx-react-lite'
import { formatTimestamp, type Time } from '@/app/base/dates'
import { navigate, push } from '@/app/navigation'
import { ActionType, AuthorCard } from '@/forum/AuthorCard'
import { DetailRank } from '@/forum/DetailRank'
import { useAuthor } from './useAuthor'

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
  const { profile, rank, follow } = useAuthor(userId, history === 'graphicSolution')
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
        onFollow={follow}
      />
      {rank !== null && (
        <DetailRank rankNum={rank} focusClick={() => navigate('ExpertForumRankDetail', { type: '人气榜', rankType: '月榜' })} />
      )}
    </>
  )
})
