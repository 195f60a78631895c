import type { Campaign } from '@/market/types'
import { askRows } from '@/net/ask'

export const PAGE_SIZE = 10

export const loadCampaigns = (isOwn: boolean, page: number, gameType?: number): Promise<Campaign[]> =>
  askRows(isOwn ? 'getJoinCampaignWithUserRequest' : 'CampaignExpertListRequest', { page, size: PAGE_SIZE, gameType })
