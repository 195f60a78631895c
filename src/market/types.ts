import type { Time } from '@/base/dates'
import type { Attachment, Count, Flag, GameTypeRecord } from '@/base/records'

/** "i" waits for the draw. Services send others too. */
export type Result = 'y' | 'n' | 'i' | (string & {})

/** A forum post as its composer sends it. */
export type NewPost = {
  forumId: string
  hasAttachment: Flag
  /** The code of its lottery. */
  postGametypeRef?: string
  title: string
  /** HTML. */
  postContent: string
  attachments: Attachment[]
  predictFlag: Flag
}

/** A question about a draw. */
export type PredictionType = {
  predictionTypeName: string
  playTypeCode: string
  /** How many values one may pick. A prediction on sale has exactly the most. */
  minCount?: number
  maxCount?: number
  /** Range of prices in points. */
  minScore?: number
  maxScore?: number
  optionList?: string[]
  isRecommend?: Flag
  children?: PredictionType[]
}

/** A prediction on sale, or one that was. */
export type Prediction = {
  predictionId: string
  title?: string
  gameName?: string
  openDate?: string
  /** Price in points; 0 is free. */
  point?: Count
  hasPay?: Flag
  isSelf?: Flag
  isHit?: Result
  saleCount?: Count
}

/** How an expert's predictions of a lottery came out. */
export type ExpertRecord = {
  continueWin?: Count
  total?: Count
  win?: Count
  lose?: Count
  victoryRate?: Count
}

/** An expert with what he has on sale. */
export type SenseEntry = ExpertRecord & {
  userId: string
  nickname?: string
  avatar?: string
  maxContinueWinCount?: Count
  gameName?: string
  senseList?: Prediction[]
}

/** A prediction with its picks, for those who may read them. */
export type PredictionDetail = {
  userId?: string
  nickname?: string
  avatar?: string
  predictTitle?: string
  playTypeName?: string
  playTypeSubName?: string
  /** The issue, behind the four digits of its year. */
  period?: Count
  createTime?: Time
  openDate?: Time
  isHit?: Result
  predictIsHit?: { value: string; isHit?: boolean | Result }[]
  /** Six numbers, then the special one; none before the draw. */
  numsInfo?: { num?: Count; shengxiao?: string; size?: string; oddEven?: string }[]
}

/** "y" runs, "n" has not begun, "e" has ended. */
type CampaignState = 'y' | 'n' | 'e' | (string & {})

export type Campaign = {
  campaignId?: string
  campaignName?: string
  predictionTypeName?: string
  startIssue?: string
  endIssue?: string
  isInProgress?: CampaignState
  gameTypeLongName?: GameTypeRecord['gameTypeLongName']
  currentIssue?: string
  playTypeCode?: string
  isParticipated?: Flag
  list?: CampaignEntry[]
}

export type CampaignEntry = {
  predictId?: string
  userId?: string
  nickname?: string
  period?: string
  predict?: string[]
  isHit?: Result
}

export type PurchaseRecord = {
  id: string
  userId?: string
  saleUserId?: string
  predictionId?: string
  saleNickname?: string
  saleAvatar?: string
  guaranteed?: Flag
  point?: Count
  /** "1" stands, everything else has been undone. */
  payStatus?: string
  payStatusName?: string
  createTime?: Time
}

export type SaleRecord = {
  predictId: string
  userId?: string
  saleUserId?: string
  isHit?: Result
  openDate?: string
  playTypeSubName?: string
  predictTitle?: string
  saleCount?: Count
}

export type SaleBuyerRecord = {
  predictionId?: string
  userId: string
  avatar?: string
  nickname?: string
  point?: Count
  createTime?: Time
}

/** What the market knows of the user and of the four boards. */
export type PlatformSwitchInfo = {
  /** 2 is an expert. */
  talent?: Count
  sixKingCount?: Count
  winnStreakRankingCount?: Count
  pastChampionsCount?: Count
  expertStatisticsCount?: Count
}

/** A row of the winning streaks. */
export type WinningStreakRecord = {
  userId: string
  nickname?: string
  avatar?: string
  recentContinueWinCount?: Count
  predictId?: string
  predictTitle?: string
  playTypeName?: string
  saleCount?: Count
  point?: Count
  isSelf?: Flag
  hasPay?: Flag
  /** False once its draw is over. */
  isCurrent?: boolean
}

/** A row of the six-king board. */
export type SixKingRecord = {
  sortNo?: Count
  userId: string
  nickname?: string
  avatar?: string
  total?: Count
  winTotal?: Count
  failTotal?: Count
  longestWinStreak?: Count
  winRate?: Count
}

export type ChampionRecord = SixKingRecord & { predictionTypeName?: string }

/** What the experts of a period picked. */
export type ExpertStatisticsRecord = {
  period: string
  periodName?: string
  totalUserCount?: Count
  list?: { value: string; userCount?: Count; isHit?: Result }[]
}

/** A prediction that an expert puts on sale. */
export type PricedPredictionRequest = {
  bizFlag: 'r'
  fromIp: string
  gameType?: number
  playTypeCode: string
  predictTitle: string
  /** As typed. */
  predictScore: string
  predict: string[]
}

/** A guess at a newspaper issue. */
export type GuessRequest = {
  bizFlag: 't'
  fromIp: string
  playTypeCode: string
  predict: string[]
  bizId: string
  /** 1 to 7 where one of the seven numbers is asked, else "1". */
  playTypeCheckNumberCode: number | '1'
  /** The narrower question with as many picks, or "0". */
  playTypeSubCode: string
}

export type CampaignEntryRequest = { bizFlag: 'p'; bizId: string; fromIp: string; playTypeCode: string; predict: string[] }

export type BuyRequest = { predictionId: string; guaranteed: Flag }
