import { useFocusEffect } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { userStore } from '@/app/UserStore'
import { lotteryStore } from '@/lottery/LotteryStore'
import { GuestPage } from './own/GuestPage'
import { MemberPage } from './own/MemberPage'

/** The tab "我的". Each account has a page of its own, so that none ever shows what was another's. */
export default observer(function Mine() {
  useFocusEffect(useCallback(checkForNews, []))
  return userStore.isLogin ? <MemberPage key={userStore.userId} /> : <GuestPage />
})

/** For the red dot of the discover tab. */
function checkForNews(): void {
  const game = lotteryStore.findLotteryCreateData('gameTypeCode', lotteryStore.choseLotteryType)
  if (game) void userStore.hasNewFindRequest(game.gameType)
}
