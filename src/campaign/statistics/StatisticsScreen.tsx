import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { recordsOf } from '@/app/base/recordsOf'
import { usePagedList } from '@/app/base/usePagedList'
import { behind } from '@/campaign/behind'
import { useFailureToast } from '@/campaign/BoardScreen'
import { PredictBottomView } from '@/campaign/PredictBottomView'
import { usePlayTypes } from '@/campaign/usePlayTypes'
import { findColor } from '@/components/widget/ColorTheme'
import { DVUseInsets } from '@/components/widget/layout'
import { NavigationBar } from '@/components/widget/NavigationBar'
import { PagedListView } from '@/components/widget/PagedListView'
import { lotteryStore } from '@/lottery/LotteryStore'
import { outcomeOf } from '@/market/outcomeOf'
import type { ExpertStatisticsRecord } from '@/market/types'
import { zozOzuvStore } from '@/market/ZozOzuvStore'
import { CHART_HEIGHT } from './chartOf'
import { ExpertStatisticsCell } from './ExpertStatisticsCell'
import { useChartScript } from './useChartScript'

type Card = { period?: ExpertStatisticsRecord }

/** Cards whose periods are on their way. */
const waiting: Card[] = [{}, {}, {}]

/** What the experts picked in one play type, period by period. */
export default observer(function StatisticsScreen() {
  const { top } = DVUseInsets()
  const { list: types, selected, choose } = usePlayTypes()
  const playTypeCode = selected?.playTypeCode ?? ''
  const gameType = lotteryStore.choseGameType?.gameType
  const periods = usePagedList<Card>(playTypeCode ? `${gameType} ${playTypeCode}` : null, async () => {
    const rows = await outcomeOf<ExpertStatisticsRecord[]>((callback) =>
      zozOzuvStore.expertStatisticsRequest({ gameType, playTypeCode }, callback),
    )
    return Array.isArray(rows) ? { rows: recordsOf<ExpertStatisticsRecord>(rows).map((period) => ({ period })), total: 0 } : null
  })
  const list = behind(types, periods, selected !== undefined)
  useFailureToast(list)

  const chartScript = useChartScript()
  const isLoading = list.status === 'loading'
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <NavigationBar title="专家统计" />
      <View style={styles.rows}>
        <PagedListView
          list={isLoading ? { ...list, items: waiting } : list}
          footer={{ end: isLoading ? '' : undefined }}
          extraData={chartScript}
          // Charts are heavy: few are alive, and those just out of sight stay.
          drawDistance={CHART_HEIGHT / 2}
          renderItem={({ item: { period } }) => <ExpertStatisticsCell period={period} chartScript={chartScript} />}
        />
      </View>
      <PredictBottomView types={types.items} selected={selected} onSelect={choose} />
    </View>
  )
})

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: findColor('home_bg') }, rows: { flex: 1 } })
