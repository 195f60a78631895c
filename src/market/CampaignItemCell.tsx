import { memo } from 'react'
import { TableRow } from './TableRow'
import type { CampaignEntry } from './types'

export const entryWidths = [230, 150, 250, 90]

const results: Record<string, string> = { y: '中奖', n: '不中', i: '待开' }

export const CampaignItemCell = memo(function CampaignItemCell({ item, index }: { item: CampaignEntry; index: number }) {
  const { nickname, period, predict, isHit = '' } = item
  return <TableRow texts={[nickname, period, picksOf(predict), results[isHit]]} widths={entryWidths} isShaded={index % 2 === 0} />
})

export const picksOf = (picks: CampaignEntry['predict']): string => (Array.isArray(picks) ? picks.join() : '')
