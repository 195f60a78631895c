import { memo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { push } from '@/app/navigation'
import type { AppRoutes } from '@/app/routeTypes'
import type { GraphicSolutionRecord } from '@/base/records'
import { findColor } from '@/components/widget/ColorTheme'
import { digitalConversion } from '@/components/widget/formatting'
import { unit } from '@/components/widget/layout'
import { GroupCard } from '@/graphic/GroupCard'
import { SolutionText } from '@/graphic/SolutionText'
import { openSolution } from '@/newspaper/openSolution'
import { GroupList } from './GroupList'
import type { GroupSource } from './useGroup'

const solutions: GroupSource<GraphicSolutionRecord> = {
  operation: 'graphicSolutionGroupListRequest',
  queryOf: (issueId) => ({ issueId }),
  idOf: ({ postId }) => postId,
  authorOf: ({ postUserId }) => postUserId,
}

export const SolutionGroup = (issue: AppRoutes['ZozozuvArticleComment']) => (
  <GroupList
    source={solutions}
    issueId={issue.issueId}
    renderItem={({ item }) => <GraphicSolutionGroupCell cellModel={item} focusClick={openSolution} />}
    picture="sendGraphicSolution"
    onPublish={() => push('PublishDiagram', issue)}
  />
)

type CellProps = { cellModel: GraphicSolutionRecord; focusClick: (solution: GraphicSolutionRecord) => void }

const GraphicSolutionGroupCell = memo(function GraphicSolutionGroupCell({ cellModel, focusClick }: CellProps) {
  const { issueDTO, postTime, postContent, totalLikeCount } = cellModel
  return (
    <GroupCard
      title={`第${issueDTO?.issue ?? ''}期${issueDTO?.newspaperName ?? ''}图解`}
      author={cellModel}
      time={postTime}
      badge={Number(totalLikeCount) > 0 && <Text style={styles.likes}>{`${digitalConversion(totalLikeCount)}人喜欢`}</Text>}
      onPress={() => focusClick(cellModel)}
    >
      <SolutionText html={postContent} numberOfLines={2} />
    </GroupCard>
  )
})

const styles = StyleSheet.create({
  likes: { color: findColor('home_string_1'), fontSize: unit(26) },
})
