import type { ReactElement } from 'react'
import { TitleOnlyScreen } from '@/app/TitleOnlyScreen'

export default function LiveLottery(): ReactElement {
  return <TitleOnlyScreen title="直播开奖" />
}
