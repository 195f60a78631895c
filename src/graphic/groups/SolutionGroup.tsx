import type { GraphicSolutionRecord } from '@/base/records'
import { memo, useMemo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { push } from '@/app/navigation'
import { HTML_STYLE_CHANG } from '@/base/htmlStyles'
import { findColor } from '@/components/widget/ColorTheme'
import { digitalConversion } from '@/components/widget/formatting'
import { sanitizeHtml, stripTags } from '@/components/widget/html'
import { HtmlView } from '@/components/widget/HtmlView'
import { SCREEN_WIDTH, unit } from '@/components/widget/layout'
import type { GraphicRoutes } from '@/graphic/routes'
import { openSolution } from '@/newspaper/openSolution'
import { GroupCard } from '@/graphic/GroupCard'
import { GroupList } from './GroupList'
import type { GroupSource } from './useGroup'

const solutions: GroupSource<GraphicSolutionRecord> = {
  operation: 'graphicSolutionGroupListRequest',
  queryOf: (issueId) => ({ issueId }),
  idOf: ({ postId }) => postId,
  authorOf: ({ postUserId }) => postUserId,
}

export const SolutionGroup = (issue: GraphicRoutes['ZozozuvArticleComment']) => (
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
  const text = useMemo(() => sanitizeHtml(postContent), [postContent])
  const plain = useMemo(() => (HAS_LOOKS.test(text) ? null : stripTags(text)), [text])
  return (
    <GroupCard
      title={`第${issueDTO?.issue ?? ''}期${issueDTO?.newspaperName ?? ''}图解`}
      author={cellModel}
      time={postTime}
      badge={Number(totalLikeCount) > 0 && <Text style={styles.likes}>{`${digitalConversion(totalLikeCount)}人喜欢`}</Text>}
      onPress={() => focusClick(cellModel)}
    >
      {plain === null ? (
        <HtmlView html={text} contentWidth={TEXT_WIDTH} ignoredTags={IGNORED_TAGS} tagStyles={HTML_STYLE_CHANG} numberOfLines={2} />
      ) : (
        plain !== '' && (
          <Text numberOfLines={2} allowFontScaling={false} style={styles.text}>
            {plain}
          </Text>
        )
      )}
    </GroupCard>
  )
})

/** Most are nothing but lines, which one text draws at a fraction of the cost. */
const HAS_LOOKS = /<(?!br)/i
const IGNORED_TAGS = ['font']
const TEXT_WIDTH = SCREEN_WIDTH - unit(88)

const styles = StyleSheet.create({
  text: { color: '#434343', fontSize: 16, lineHeight: 24 },
  likes: { color: findColor('home_string_1'), fontSize: unit(26) },
})
