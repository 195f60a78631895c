import type { PointButtonType } from '@/wallet/PointButton'
import type { PurseName } from '@/wallet/purses'

/** What came in, and what went out: the services know them by these numbers. */
export type Direction = '1' | '2'

export type Centre = {
  purse: PurseName
  button: PointButtonType
  opens: 'TopUpCenter' | 'StarExchange'
  request: 'userScoreListRequest' | 'userScoreStarListRequest'
  tabs: { key: Direction; label: string }[]
  /** A press on the choice that holds loads it anew. */
  renewsOnPress: boolean
}

export const pointsCentre: Centre = {
  purse: 'points',
  button: 'point',
  opens: 'TopUpCenter',
  request: 'userScoreListRequest',
  tabs: [
    { key: '1', label: '获得积分' },
    { key: '2', label: '消耗积分' },
  ],
  renewsOnPress: false,
}

export const starCentre: Centre = {
  purse: 'stars',
  button: 'star',
  opens: 'StarExchange',
  request: 'userScoreStarListRequest',
  tabs: [
    { key: '1', label: '获得星星' },
    { key: '2', label: '消耗星星' },
  ],
  renewsOnPress: true,
}
