import { makeAutoObservable } from 'mobx'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { userStore } from '@/app/UserStore'
import { issueYearsOf } from '@/base/issueYears'
import { latest } from '@/base/latest'
import type { Count, Flag, IssueListYear, NewspaperIssue } from '@/base/records'
import { Loading } from '@/components/widget/Loading'
import type { ServiceData } from '@/net/apiResponse'
import { api, type ApiName } from '@/net/apiTable'
import { ask, askRows, dataOf, Refusal } from '@/net/ask'
import { get, request } from '@/net/client'
import { urlPath } from '@/net/urlPath'
import { readPlayTypes } from './playTypes'
import type {
  BuyRequest,
  Campaign,
  CampaignEntry,
  CampaignEntryRequest,
  ChampionRecord,
  ExpertStatisticsRecord,
  GuessRequest,
  NewPost,
  PlatformSwitchInfo,
  PredictionType,
  PricedPredictionRequest,
  SenseEntry,
  SixKingRecord,
  WinningStreakRecord,
} from './types'

export const NOT_APPLIED = '申请失败，请稍后重试'

type Business = 'r' | 't' | 'p'
type EntriesQuery = { bizFlag?: 'p'; bizId: string; page: number; size: number }

/** `wordless` stands in where a refusal has no words of its own. */
async function send<Data = void>(name: ApiName, body: object, wordless: string): Promise<Data> {
  const reply = await request<Data>(name, body)
  return dataOf({ ...reply, errMessage: reply.errMessage || wordless })
}

/** Takes down the busy view that the caller has put up. */
const unveil = <Answer>(call: Promise<Answer>): Promise<Answer> => call.finally(() => Loading.hide())

/** The one store of the prediction market. An operation gives what came; a refusal fails with the service's own words. */
export class ZozOzuvStore {
  /** The current newspapers of the lottery last asked about. */
  kvTkAllFormList: NewspaperIssue[] = []
  platformSwitchInfo: PlatformSwitchInfo | null = null
  platformSwitchInfoLoading = false
  lastGameType: number | null = null
  /** Goes up when the user becomes an expert: what the market knows of him is out of date. */
  applications = 0

  private readonly infoRequests = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  setPlatformSwitchInfo(info: PlatformSwitchInfo | null): void {
    this.platformSwitchInfo = info
  }

  clearPlatformSwitchInfo(): void {
    this.platformSwitchInfo = null
    this.lastGameType = null
  }

  setKVTkAllFormList(issues: NewspaperIssue[]): void {
    this.kvTkAllFormList = issues
  }

  /** The busy view covers the app until the answer is there. */
  createPostAction(post: NewPost): Promise<void> {
    Loading.show()
    return unveil(ask('createPostRequest', post))
  }

  async requestKvTkCurrentData(code: string): Promise<NewspaperIssue[]> {
    const url = api.kvTkCurrentListRequest.url + urlPath`${domainSimpleStore.manageSiteId}/issue/${code}/current`
    const issues = dataOf(await get(url))?.issueList
    if (!Array.isArray(issues)) throw new Refusal('数据异常')
    this.setKVTkAllFormList(issues)
    return issues
  }

  gerTkCurrentDataWithSearchList({ seriesCode }: { seriesCode: string | number }): NewspaperIssue[] {
    const code = String(seriesCode)
    return code ? this.kvTkAllFormList.filter((issue) => String(issue.seriesCode) === code) : this.kvTkAllFormList
  }

  /** The issues of a lottery, year by year. */
  async requestCurrentIssueList(code: string): Promise<IssueListYear[]> {
    return issueYearsOf(dataOf(await get(api.kvTkIssueListRequest.url + urlPath`/${code}/issueList`)))
  }

  /** The user's standing in the market of a lottery, and the counts of its boards. */
  async platformSwitchInfoRequest(gameType: number | undefined): Promise<PlatformSwitchInfo> {
    const isCurrent = this.infoRequests.next()
    this.setInfoLoading(true)
    try {
      const info = await ask<PlatformSwitchInfo>('platformSwitchInfoRequest', { gameType })
      if (isCurrent()) this.keepInfo(info, gameType)
      return info
    } finally {
      if (isCurrent()) this.setInfoLoading(false)
    }
  }

  private keepInfo(info: PlatformSwitchInfo | null, gameType: number | undefined): void {
    this.platformSwitchInfo = info
    this.lastGameType = gameType ?? null
  }

  private setInfoLoading(isLoading: boolean): void {
    this.platformSwitchInfoLoading = isLoading
  }

  senseRecommendRequest(page: number, size: number, gameType: number | undefined, title: string): Promise<SenseEntry[]> {
    return askRows('senseRecommendRequest', { page, size, gameType, title })
  }

  requestPredictList(bizFlag: Business): Promise<PredictionType[]> {
    return this.requestPredictListWithParam({ bizFlag })
  }

  async requestPredictListWithParam(query: { bizFlag: Business; gameType?: number }): Promise<PredictionType[]> {
    return readPlayTypes(await askRows('requestPredictList', query))
  }

  async requestListPlayTypeCodeDetail(playTypeCode: string, bizFlag: Business, gameType?: number): Promise<PredictionType[]> {
    return readPlayTypes(await askRows('requestListPlayTypeCodeDetail', { bizFlag, playTypeCode, gameType }))
  }

  /** Takes down the busy view that the caller has put up; so do the next two. */
  createPreferredChoicePredict(prediction: PricedPredictionRequest): Promise<void> {
    return unveil(send('createPreferredChoicePredict', prediction, '发布失败'))
  }

  createPredictForGallery(guess: GuessRequest): Promise<void> {
    return unveil(send('createPredictForGallery', guess, '发布失败'))
  }

  historicalChampionRequest(query: { year: string; issue: string; current: Flag; gameType?: number }): Promise<ChampionRecord[]> {
    return unveil(askRows('historicalChampionRequest', query))
  }

  continueWinListRequest(
    page: number,
    size: number,
    gameType: number | undefined,
    playTypeCode: string,
    isAll: boolean,
    sortName: string,
  ): Promise<{ list?: WinningStreakRecord[]; total?: Count } | null> {
    return ask('continueWinListRequest', { page, size, gameType, playTypeCode, sortName, sortOrder: 'DESC', isAll })
  }

  sixKingRequest(
    page: number,
    size: number,
    gameType: number | undefined,
    playTypeCode: string,
    issue: '3' | '12',
    current: Flag,
  ): Promise<SixKingRecord[]> {
    return askRows('sixKingRequest', { page, size, gameType, playTypeCode, issue, current })
  }

  expertStatisticsRequest(query: { gameType?: number; playTypeCode: string }): Promise<ExpertStatisticsRecord[]> {
    return askRows('expertStatisticsRequest', query)
  }

  /** Whether the user may become an expert. */
  canApplyExpert(): Promise<boolean> {
    return send('canApplyExpertRequest', {}, NOT_APPLIED)
  }

  async applyExpert(): Promise<void> {
    const isSameLogin = userStore.holdLogin()
    await send('expertApplyRequest', {}, NOT_APPLIED)
    if (isSameLogin()) userStore.updateUserInfo({ talent: 2 })
    this.countApplication()
  }

  private countApplication(): void {
    this.applications += 1
  }

  /** A campaign that runs or is to come, with a page of its entries. */
  listPlayTypeForCampaignRequest(query: EntriesQuery): Promise<Campaign | null> {
    return ask('listPlayTypeForCampaign', query)
  }

  /** A campaign that has ended, with a page of its winners. */
  getPredictResult(query: EntriesQuery): Promise<Campaign | null> {
    return ask('getPredictResult', query)
  }

  campaignHistoryRequest(query: EntriesQuery): Promise<CampaignEntry[]> {
    return askRows('listPlayTypeForCampaign', query)
  }

  /** The user's own entries. */
  listPlayTypeWithUserForCampaign(query: EntriesQuery): Promise<CampaignEntry[]> {
    return askRows('listPlayTypeWithUserForCampaign', query)
  }

  createPredict(entry: CampaignEntryRequest): Promise<void> {
    return send('createPredictRequest', entry, '发布失败')
  }

  createPostWithPredictionRequest(post: object): Promise<void> {
    return ask('createPostWithPredictionRequest', post)
  }

  /** The service knows the price and who asks. */
  buyPurchasesRequest(purchase: BuyRequest): Promise<void> {
    return send('buyPurchasesRequest', purchase, '购买失败')
  }

  getMessageListRequest(query: object): Promise<ServiceData> {
    return ask('messageListRequest', query)
  }

  sendMessageMarkAsReadRequestByOn(messages: object): Promise<ServiceData> {
    return ask('messageMarkAsReadRequest', messages)
  }
}

export const zozOzuvStore = new ZozOzuvStore()
