import { StyleSheet, View } from 'react-native'
import { push } from '@/app/navigation'
import type { ScreenProps } from '@/app/screenTable'
import { useNextScreens } from '@/app/useNextScreens'
import { findColor } from '@/components/widget/ColorTheme'
import { PagedListView } from '@/components/widget/PagedListView'
import { ForumPostCell } from '@/forum/ForumPostCell'
import { GraphicPostCell, type ListedSolution } from '@/forum/GraphicPostCell'
import { openPost } from '@/forum/openPost'
import { follow } from '@/people/follow'
import { useHistoricalPosts, type HistoricalPost } from './useHistoricalPosts'

export default function HistoricalPostsScreen({ route }: ScreenProps<'HistoricalBBSPosts'>) {
  const { postUserId, historyPostType } = route.params
  const hasSolutions = historyPostType === 'graphicSolution'
  const list = useHistoricalPosts(String(postUserId), hasSolutions)
  useNextScreens(list.status === 'ready' && !hasSolutions && ['BBSUserPublicDetail'])
  return (
    <View style={styles.screen}>
      <PagedListView
        list={list}
        keyExtractor={({ postId }: HistoricalPost, position) => `${postId}_${position}`}
        renderItem={({ item }) =>
          hasSolutions ? (
            <GraphicPostCell cellModel={item} contentClick={openSolution} followClick={followAuthor} />
          ) : (
            <ForumPostCell cellModel={item} contentClick={openPost} followClick={followAuthor} />
          )
        }
      />
    </View>
  )
}

const followAuthor = ({ postUserId }: ListedSolution | HistoricalPost) => follow(String(postUserId))
const openSolution = ({ postId }: ListedSolution) => push('GraphicSolutionDetail', { postId: String(postId) })

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: findColor('home_bg') } })
