import type { ScreenTable } from '@/app/screenTable'

export type TreasureRoutes = {
  CorpusMainView: undefined
  CorpusListView: { data: object }
  SearchLotteryData: undefined
  BeautyGallery: undefined
  BeautyGalleryDetail: { postId: string }
}

export const treasureScreens: ScreenTable<TreasureRoutes> = {
  CorpusMainView: { title: '资料大全' },
  CorpusListView: { title: '资料', example: { data: {} } },
  SearchLotteryData: { title: '数据查询' },
  BeautyGallery: { title: '图库' },
  BeautyGalleryDetail: { title: '图库详情', example: { postId: '1' } },
}
