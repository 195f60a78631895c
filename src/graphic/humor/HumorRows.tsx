import { observer } from 'mobx-react-lite'
import type { Ref } from 'react'
import { push } from '@/app/navigation'
import { IssueDrawCard } from '@/lottery/IssueDrawCard'
import { AnimalVote } from '@/newspaper/AnimalVote'
import { IssueTabBar, type IssueTabBarHandle } from '@/newspaper/IssueTabBar'
import { RecommendedPapers } from '@/newspaper/Recommended'
import { humorForums, type HumorVote } from './HumorVote'
import { HumorVoteDetailCell } from './HumorVoteDetailCell'

type RowProps = { humor: HumorVote }

type IssueBarRowProps = RowProps & { bar: Ref<IssueTabBarHandle>; onOpenMore: () => void }

export const IssueBarRow = observer(function IssueBarRow({ humor, bar, onOpenMore }: IssueBarRowProps) {
  const { issueList, year, issueNumber, turnTo } = humor
  if (issueList.length === 0) return null
  return <IssueTabBar ref={bar} issueList={issueList} year={year} issue={issueNumber} chooseItem={turnTo} onOpenMore={onOpenMore} />
})

export const DrawRow = observer(function DrawRow({ humor }: RowProps) {
  return humor.issueList.length === 0 ? null : <IssueDrawCard draw={humor.draw} />
})

export const DetailRow = observer(function DetailRow({ humor }: RowProps) {
  const { forumId, post, postStatus, guessTabClick, refresh } = humor
  return (
    <HumorVoteDetailCell
      formList={humorForums}
      chosenId={forumId}
      detail={post}
      status={postStatus}
      tabClick={guessTabClick}
      onRetry={refresh}
    />
  )
})

export const VoteRow = observer(function VoteRow({ humor }: RowProps) {
  const { post, vote, year, issueNumber: issue } = humor
  if (!post || Object.keys(vote.tally).length === 0) return null
  const openRecords = () => push('VotingRecords', { gameType: Number(post.postGametypeRef), year: Number(year), issue })
  return <AnimalVote data={vote.tally} voteClick={vote.openDialog} voteRecordClick={openRecords} />
})

export const PapersRow = observer(function PapersRow({ humor }: RowProps) {
  const code = humor.post?.gameTypeName
  return code ? <RecommendedPapers gameCode={code} /> : null
})
