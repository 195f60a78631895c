import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Count } from '@/base/records'
import { IssueDraw } from '@/lottery/IssueDraw'
import { IssueDrawCard } from '@/lottery/IssueDrawCard'
import { lotteryStore } from '@/lottery/LotteryStore'

type DrawRowProps = { gameType?: Count; year?: Count; issue?: string }

export const DrawRow = observer(function DrawRow({ gameType, year = '', issue = '' }: DrawRowProps) {
  const [draw] = useState(() => new IssueDraw())
  const gameCode = lotteryStore.findGameByType('gameType', gameType)?.gameTypeCode ?? ''
  useEffect(() => void draw.load(gameCode, year, issue), [draw, gameCode, year, issue])
  return <IssueDrawCard draw={draw} />
})
