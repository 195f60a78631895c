import { observer } from 'mobx-react-lite'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import type { ScreenProps } from '@/app/screenTable'
import { findColor } from '@/components/widget/ColorTheme'
import { getShortIssue } from '@/components/widget/formatting'
import { unit } from '@/components/widget/layout'
import { isDraw } from '@/lottery/currentDraw'
import { DrawBalls } from '@/lottery/DrawBalls'
import { formatDrawDay } from '@/lottery/drawTimes'
import { lotteryStore } from '@/lottery/LotteryStore'
import { ScreenBar } from '@/lottery/ScreenBar'
import type { DrawResult } from '@/lottery/types'
import { numberLinesOf, totalsOf, type Item } from './drawAttributes'

export default observer(function DrawDetailScreen({ route }: ScreenProps<'LotteryHistoryViewDetail'>) {
  const data = route.params?.data
  const draw = isDraw(data) ? data : null
  const title = draw ? `第${getShortIssue(draw.issue, lotteryStore.choseLotteryType ?? undefined)}期开奖结果` : ''
  return (
    <View style={styles.screen}>
      <ScreenBar title={title} isLow />
      {draw && (
        <ScrollView contentContainerStyle={styles.body}>
          <View style={[styles.box, styles.card]}>
            <View style={styles.head}>
              <Text style={styles.title}>{title}</Text>
              <Text style={styles.day}>{formatDrawDay(draw.openTime)}</Text>
            </View>
            <DrawBalls balls={draw.openCode} />
          </View>
          {draw.openCode.length > 0 && <Attributes draw={draw} />}
        </ScrollView>
      )}
    </View>
  )
})

function Attributes({ draw }: { draw: DrawResult }) {
  return (
    <>
      <View style={[styles.box, styles.lines]}>
        {totalsOf(draw).map(([left, right]) => (
          <View key={left.label} style={styles.pair}>
            <Line {...left} />
            <Line {...right} />
          </View>
        ))}
      </View>
      <View style={[styles.box, styles.lines]}>
        {numberLinesOf(draw).map((item) => (
          <Line key={item.label} {...item} />
        ))}
      </View>
    </>
  )
}

const Line = ({ label, value }: Item) => (
  <Text style={styles.label}>
    {label}
    <Text style={styles.value}>{value}</Text>
  </Text>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: findColor('home_topNavigation_bg') },
  body: {
    gap: unit(20),
    minHeight: '100%',
    padding: unit(20),
    backgroundColor: findColor('home_bg'),
  },
  box: { borderRadius: unit(20), paddingHorizontal: unit(20), backgroundColor: '#fff' },
  card: { height: unit(190) },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: unit(56) },
  title: { color: findColor('home_string_2'), fontSize: unit(28), fontWeight: '600' },
  day: { color: findColor('home_string_1'), fontSize: unit(24) },
  lines: { gap: unit(16), paddingVertical: unit(24) },
  pair: { flexDirection: 'row', justifyContent: 'space-between' },
  label: { color: findColor('home_string_2'), fontSize: unit(32), lineHeight: unit(44) },
  value: { color: findColor('home_string_0'), fontWeight: '700' },
})
