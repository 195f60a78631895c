import { useFocusEffect } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { push } from '@/app/navigation'
import { addEventListener } from '@/base/events'
import { findColor } from '@/components/widget/ColorTheme'
import { useListWay } from '@/components/widget/FloatingPlace'
import { TrackedScrollView } from '@/components/widget/TrackedScrollView'
import { LotteryCustomButtonList } from '@/lottery/LotteryCustomButtonList'
import { HomeLotteryHistoryTitle } from './tab/HomeLotteryHistoryTitle'
import { LiveLotteryTopMenu } from './tab/LiveLotteryTopMenu'
import { RefreshControl } from '@/platform/refreshControl'
import { BettingPosts } from './tab/BettingPosts'
import { CreateRoomControls } from './tab/CreateRoomControls'
import { LivePanel } from './tab/LivePanel'
import { LiveRows } from './tab/LiveRows'
import { LiveStage } from './tab/LiveStage'
import { lotteryStore } from '@/lottery/LotteryStore'
import LotteryView from '@/lottery/LotteryView'
import type { ReplayVideoRecord } from './replays'
import { useCatalogue } from '@/lottery/useCatalogue'

/** The tab where users watch the numbers come in, and meet those who watch with them. */
export default observer(function LiveLottery() {
  const [panel] = useState(() => new LivePanel())
  const way = useListWay()
  const { choseLotteryType } = lotteryStore
  useFocusEffect(useCallback(() => panel.enter(choseLotteryType), [panel, choseLotteryType]))
  useCatalogue(choseLotteryType)
  useEffect(() => {
    const subscription = addEventListener('leaveRoom', panel.reloadRows)
    return () => subscription.remove()
  }, [panel])

  return (
    <View testID="LiveLottery" style={styles.screen}>
      <TrackedScrollView
        stickyHeaderIndices={MENU_ONLY}
        refreshControl={<RefreshControl refreshing={panel.isRefreshing} onRefresh={panel.refresh} />}
        showsVerticalScrollIndicator={false}
        onScroll={way.onScroll}
      >
        <View>
          <LotteryCustomButtonList />
          <LiveStage />
          <LotteryView />
          <HomeLotteryHistoryTitle lotteryHistoryDataList={panel.replays} onMorePress={openReplays} onHistoryItemPress={openReplay} />
        </View>
        <LiveLotteryTopMenu currentChose={panel.currentChose} onTabChanged={panel.clickMenuTab} />
        <LiveRows panel={panel} />
        <BettingPosts />
      </TrackedScrollView>
      <CreateRoomControls creation={panel.roomCreation} way={way} />
    </View>
  )
})

const MENU_ONLY = [1]

const openReplays = () => push('LiveLotteryHistoryVideoListView')
const openReplay = ({ issue }: ReplayVideoRecord) => push('LiveLotteryVideoDetail', { issue })

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: findColor('home_bg') } })
