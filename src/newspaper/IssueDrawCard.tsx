import { observer } from 'mobx-react-lite'
import { formatLastThree, isEmptyStr } from '@/app/base/texts'
import { DrawResultBalls } from '@/lottery/DrawResultBalls'
import { LiveDrawCountdown } from '@/lottery/LiveDrawCountdown'
import { lotteryStore } from '@/lottery/LotteryStore'
import { NextDrawCountdown } from '@/lottery/NextDrawCountdown'
import type { KvDrawRecord } from '@/lottery/types'
import type { IssueDraw } from './IssueDraw'

/** The numbers of an issue's draw, or the time until they come. */
export const IssueDrawCard = observer(function IssueDrawCard({ draw }: { draw: IssueDraw }) {
  const { record, gameCode, issue, isOver, isLoaded } = draw
  // The app follows the draws of one lottery, which may be another than the issue's.
  const followed = lotteryStore.choseLotteryType === gameCode ? lotteryStore.chosenDraw : null
  const isPast = isOver || Number(issue) <= Number(followed?.issue)

  if (!isLoaded) return null
  if (!isEmptyStr(record.openCode) && !isEmptyStr(record.year)) return <DrawResultBalls lottery={record as KvDrawRecord} />
  if (isEmptyStr(record.nextCompleteIssue)) {
    return (
      <NextDrawCountdown
        currentLottery={{ nextShortIssue: formatLastThree(issue), nextOpenTime: isPast ? undefined : followed?.nextTime }}
      />
    )
  }
  if (lotteryStore.isLotteryDrawingDetail && followed) return <LiveDrawCountdown currentLottery={record} drawingData={followed} />
  return <NextDrawCountdown currentLottery={record} />
})
