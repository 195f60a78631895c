import { Text } from 'react-native'
import type { PagedList } from '@/base/usePagedList'
import { showCentredToast } from '@/components/widget/CentredToast'
import { EmptyTipsView } from '@/components/widget/EmptyTipsView'
import { generalIcons } from '@/components/widget/icons'
import { ListFooter } from '@/components/widget/ListFooter'
import { LoadErrorView } from '@/components/widget/LoadErrorView'
import { PageDetailCommentsEmpty } from '@/components/widget/PageDetailCommentsEmpty'
import { PagedListView } from '@/components/widget/PagedListView'
import { VipLevelBadge } from '@/components/widget/VipLevelBadge'
import { choice, example } from './example'
import { Centred, Screen } from './Stage'

const emptyPictures = choice(
  'mine_staremptyt',
  'detail_empty',
  'icon_no_note',
  'icon_no_collection',
  'icon_no_favorate',
  'icon_search_null',
  'icon_NotFound',
)

const listOf = (count: number, status: PagedList<unknown>['status']): PagedList<object> => ({
  items: Array.from({ length: count }, () => ({})),
  status,
  errorText: '网络连接超时',
  lateFailure: null,
  hasMore: false,
  isRefreshing: false,
  isLoadingMore: false,
  scrollToTopCount: 0,
  refresh: () => showCentredToast('refresh'),
  refreshAfterAdding: () => {},
  reload: () => {},
  loadMore: () => {},
  setItems: () => {},
})

export const stateExamples = [
  example('PagedListView', { status: choice('ready', 'loading', 'failed'), rows: 0, empty: '暂无数据' }, ({ status, rows, empty }) => (
    <Screen>
      <PagedListView list={listOf(status === 'ready' ? rows : 0, status)} empty={empty} renderItem={() => <Text>一行</Text>} />
    </Screen>
  )),
  example('ListFooter', { isLoadingMore: true, hasMore: true, more: '' }, ({ more, ...list }) => (
    <ListFooter list={{ ...listOf(1, 'ready'), ...list }} texts={{ more }} />
  )),
  example('EmptyTipsView', { icon: emptyPictures, tips: '暂无数据' }, ({ icon, tips }) => (
    <Screen height={420}>
      <EmptyTipsView icon={generalIcons(icon)} tips={tips} />
    </Screen>
  )),
  example('LoadErrorView', { errorText: '网络连接超时' }, ({ errorText }) => (
    <Screen>
      <LoadErrorView errorText={errorText} onRetry={() => showCentredToast('onRetry')} />
    </Screen>
  )),
  example('PageDetailCommentsEmpty', {}, () => <PageDetailCommentsEmpty onCommentPress={() => showCentredToast('onCommentPress')} />),
  example('VipLevelBadge', { level: choice('1', '2', '3', '4', '5', '6', '7', '8', '9') }, ({ level }) => (
    <Centred>
      <VipLevelBadge level={level} />
    </Centred>
  )),
]
