import { observer } from 'mobx-react-lite'
import { navigate, push } from '@/app/navigation'
import { toggleFollow } from '@/app/toggles'
import { formatTimestamp, type Time } from '@/base/dates'
import { ActionType, AuthorCard } from '@/people/AuthorCard'
import { DetailRank } from '@/people/DetailRank'
import { useAuthor } from '@/people/useAuthor'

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
  const { profile, rank, relationFlag, isReader } = useAuthor(userId)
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
        onFollow={canFollow ? () => void toggleFollow(userId) : undefined}
      />
      {rank !== '' && (
        <DetailRank rankNum={rank} focusClick={() => navigate('ExpertForumRankDetail', { type: '人气榜', rankType: '月榜' })} />
      )}
    </>
  )
})
