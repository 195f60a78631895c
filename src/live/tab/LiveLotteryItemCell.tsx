import { observer } from 'mobx-react-lite'
import { ReplayCard } from '@/live/ReplayCard'
import type { ReplayVideoRecord } from '@/live/replays'
import { lotteryStore } from '@/lottery/LotteryStore'

type ReplayCellProps = { item: ReplayVideoRecord; onPress: (replay: ReplayVideoRecord) => void }

export const LiveLotteryItemCell = observer(function LiveLotteryItemCell({ item, onPress }: ReplayCellProps) {
  return (
    <ReplayCard
      lottery={lotteryStore.choseLotteryType}
      caption={item.videoTitle ? `第${item.videoTitle}期` : ''}
      onPress={() => onPress(item)}
    />
  )
})
