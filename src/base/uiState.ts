import { createRecordStore } from './recordStore'
import { sampleDraws, sampleForumLinks, sampleSearchData } from './sampleContent'

// State of the template components in src/shell/template. The screens of the app use only `useSideMenuDataStore`.

export type FeedPicture = {
  id: string
  height: number
  itemType?: undefined
  url: string
  title: string
  content: string
  iconType?: string
  like: boolean
  likePeople: number
}
export type FeedBanner = {
  id: string
  height: number
  itemType: 'banner'
  data: { url: string; text: string; delayCloseSeconds?: string }[]
}
type FeedImageButton = { id: string; height: number; itemType: 'imageBtn'; url: string; showBtn: boolean }
export type FeedItem = FeedPicture | FeedBanner | FeedImageButton

export type MenuEntry = { name: string; icon?: string }

export const useTemplateDataStore = createRecordStore({
  appPackName: '',
  template: '',
  templateStyle: '',
  isLogin: false,
  stringArray: [] as string[],
  obj: {} as Record<string, unknown>,
})

export const useHomeListDataStore = createRecordStore({
  data: [] as FeedItem[],
  title: [] as MenuEntry[],
  chose: '',
  reflash: false,
})

export const useLotteryDataStore = createRecordStore({ data: sampleDraws, chose: '' })

export const useHomeTopNavigationDataStore = createRecordStore({ data: [] as string[], chose: '', title: '' })

export const useHomeAdStore = createRecordStore({
  show: false,
  url: '',
  data: [] as { url: string; urlText: string[]; content: string }[],
})

export const useSideMenuDataStore = createRecordStore({ open: false })

export const useSearchViewDataStore = createRecordStore({ open: false, data: sampleSearchData })

export const useExpertForumButtonListDataStore = createRecordStore({ data: sampleForumLinks, chose: '' })

export const useExpertForumRankListDataStore = createRecordStore({
  titles: ['人气榜', '粉丝榜', '积分榜'],
  dates: ['日榜', '周榜', '月榜'],
  titleChose: '',
  dateChose: '',
  popularityList: [] as unknown[],
  fansList: [] as unknown[],
  poinstList: [] as unknown[],
})

export const useLiveLotteryListMenuDataStore = createRecordStore({
  title: [] as MenuEntry[],
  chose: '',
  listChose: '',
  reflash: false,
})
