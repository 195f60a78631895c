import { observer } from 'mobx-react-lite'
import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { usePagedList } from '@/base/usePagedList'
import { behind } from '@/campaign/behind'
import { useFailureToast } from '@/campaign/BoardScreen'
import { PredictBottomView } from '@/campaign/PredictBottomView'
import { usePlayTypes } from '@/campaign/usePlayTypes'
import { PagedListView } from '@/components/widget/PagedListView'
import { RowBoundary } from '@/components/widget/RowBoundary'
import { TitledScreen } from '@/components/widget/TitledScreen'
import { lotteryStore } from '@/lottery/LotteryStore'
import { zozOzuvStore } from '@/market/ZozOzuvStore'
import { ExpertStatisticsCell } from './ExpertStatisticsCell'
import { loadChartPage, useChartPage } from './useChartPage'

// With the screen's own code, which the market loads ahead.
void loadChartPage()

/** Out of sight it may never be drawn: the others wait no longer than this. */
const FIRST_CHART_MS = 2000

/** What the experts picked in one play type, period by period. */
export default observer(function StatisticsScreen() {
  const { list: types, selected, choose } = usePlayTypes()
  const playTypeCode = selected?.playTypeCode ?? ''
  const gameType = lotteryStore.choseGameType?.gameType
  const periods = usePagedList(playTypeCode ? `${gameType} ${playTypeCode}` : null, async () => ({
    rows: await zozOzuvStore.expertStatisticsRequest({ gameType, playTypeCode }),
    total: 0,
  }))
  const list = behind(types, periods, selected !== undefined)
  useFailureToast(list)

  const page = useChartPage()
  // All charts share one thread: the others begin when the first one stands.
  const [hasFirst, setFirst] = useState(false)
  const markFirst = useCallback(() => setFirst(true), [])
  const [first, ...others] = list.items
  const isFirstThere = first !== undefined
  useEffect(() => {
    if (!isFirstThere) return
    const timer = setTimeout(markFirst, FIRST_CHART_MS)
    return () => clearTimeout(timer)
  }, [isFirstThere, markFirst])
  return (
    <TitledScreen title="专家统计">
      <View style={styles.rows}>
        <PagedListView
          list={{ ...list, items: others }}
          // Gets ready while its period is on its way.
          header={
            first || list.status === 'loading' ? (
              <RowBoundary item={first} draw={() => <ExpertStatisticsCell period={first} page={page} onDrawn={markFirst} />} />
            ) : undefined
          }
          empty={first && <></>}
          // Charts are heavy: few are alive, and those just out of sight stay.
          screensAhead={0.25}
          renderItem={({ item }) => <ExpertStatisticsCell period={item} page={hasFirst ? page : ''} />}
        />
      </View>
      <PredictBottomView types={types.items} selected={selected} onSelect={choose} />
    </TitledScreen>
  )
})

const styles = StyleSheet.create({ rows: { flex: 1 } })
