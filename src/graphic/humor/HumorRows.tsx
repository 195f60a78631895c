import { observer } from 'mobx-react-lite'
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { push } from '@/app/navigation'
import { DetailHeading } from '@/comments/DetailHeading'
import { unit } from '@/components/widget/layout'
import { IssueDrawCard } from '@/lottery/IssueDrawCard'
import { AnimalVote } from '@/newspaper/AnimalVote'
import { IssueTabBar, type IssueTabBarHandle } from '@/newspaper/IssueTabBar'
import { RecommendedPapersStrip } from '@/newspaper/RecommendedPapersStrip'
import { HumorVoteDetailCell } from './HumorVoteDetailCell'
import { humorForums, type HumorVote } from './HumorVote'

type RowProps = { humor: HumorVote }

type IssueBarRowProps = RowProps & { bar: Ref<IssueTabBarHandle>; onOpenMore: () => void }

export const IssueBarRow = observer(function IssueBarRow({ humor, bar, onOpenMore }: IssueBarRowProps) {
  const { issueList, year, issueNumber, turnTo } = humor
  if (issueList.length === 0) return null
  return <IssueTabBar ref={bar} issueList={issueList} year={year} issue={issueNumber} chooseItem={turnTo} onOpenMore={onOpenMore} />
})

/** Keeps its room while the draw is on its way, so that the picture below stays where it appeared. */
export const DrawRow = observer(function DrawRow({ humor }: RowProps) {
  if (humor.issueList.length === 0) return null
  return (
    <View style={styles.draw}>
      <IssueDrawCard draw={humor.draw} />
    </View>
  )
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

/** The strip asks once, for the lottery that it opened with. */
export const PapersRow = observer(function PapersRow({ humor }: RowProps) {
  const code = humor.post?.gameTypeName
  if (!code) return null
  return (
    <>
      <DetailHeading text="推荐图纸" />
      <RecommendedPapersStrip key={code} dataLotteryType={code} />
    </>
  )
})

const styles = StyleSheet.create({
  draw: { justifyContent: 'center', minHeight: unit(232), paddingTop: unit(16) },
})
