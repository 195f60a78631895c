import { useFocusEffect } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { TitleButton } from '@/components/widget/TitleButton'
import { BallSortSheet } from '@/lottery/BallSortSheet'
import { DrawRecords } from '@/lottery/DrawRecords'
import { lotteryStore } from '@/lottery/LotteryStore'
import { ScreenBar } from '@/lottery/ScreenBar'
import { useDrawHistory } from '@/lottery/useDrawHistory'
import { useHistoryYears } from '@/lottery/useHistoryYears'
import { YearStrip } from '@/lottery/YearStrip'
import { YearToggle } from '@/lottery/YearToggle'
import { DrawDays } from './DrawDays'
import { RecordsToolbar } from './RecordsToolbar'

const tabs = ['开奖记录', '开奖日期'] as const

export default observer(function DrawHistoryScreen() {
  const history = useDrawHistory()
  const years = useHistoryYears()
  const [tab, setTab] = useState<(typeof tabs)[number]>('开奖记录')
  const [isStripOpen, setStripOpen] = useState(false)
  const [hasElements, setHasElements] = useState(true)
  useFocusEffect(
    useCallback(() => {
      lotteryStore.setHistoryColorBallSortType('默认')
      setStripOpen(false)
    }, []),
  )

  return (
    <View style={styles.screen}>
      <ScreenBar title="历史开奖" isLow>
        {tab === '开奖记录' && history.year !== '' && <YearToggle year={history.year} onPress={() => setStripOpen(!isStripOpen)} />}
      </ScreenBar>
      <View style={styles.content}>
        <View style={styles.tabs}>
          {tabs.map((name) => (
            <TitleButton key={name} data={name} isSelected={name === tab} onPress={() => setTab(name)} />
          ))}
        </View>
        {tab === '开奖日期' ? (
          <DrawDays />
        ) : (
          <DrawRecords
            history={history}
            header={<RecordsToolbar history={history} hasElements={hasElements} toggleElements={() => setHasElements(!hasElements)} />}
            hasElements={hasElements}
          />
        )}
        {isStripOpen && <YearStrip years={years} shownYear={history.year} onChoose={history.chooseYear} />}
      </View>
      <BallSortSheet />
    </View>
  )
})

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: findColor('home_topNavigation_bg') },
  content: { flex: 1 },
  tabs: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: unit(20),
    paddingVertical: unit(20),
  },
})
