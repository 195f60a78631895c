import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'
import type { CorpusForumEntry } from './corpus/corpusForums'

export type TreasureRoutes = {
  CorpusMainView: undefined
  CorpusListView: { data: CorpusForumEntry }
  SearchLotteryData: undefined
  BeautyGallery: undefined
  BeautyGalleryDetail: { postId: string; postUserId?: string; forumId?: string }
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends TreasureRoutes {}
}

export const treasureScreens: ScreenTable<TreasureRoutes> = {
  CorpusMainView: { title: '资料大全', screen: lazy(() => import('./corpus/CorpusMainView')) },
  CorpusListView: {
    title: '资料',
    screen: lazy(() => import('./corpus/CorpusListView')),
    example: { data: { name: '六肖中特', originalData: { forumId: '<corpus>', forumName: '六肖中特' } } },
  },
  SearchLotteryData: { title: '查询工具', screen: lazy(() => import('./query/SearchLotteryData')) },
  BeautyGallery: { title: '美女图库', screen: lazy(() => import('./beauty/BeautyGallery')) },
  BeautyGalleryDetail: {
    title: '美女图库详情',
    screen: lazy(() => import('./beauty/BeautyGalleryDetail')),
    example: { postId: '<portrait>' },
  },
}
