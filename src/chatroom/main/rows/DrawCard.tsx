import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatTimestampShorten } from '@/base/dates'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import ColorfulBall from '@/lottery/ColorfulBall'
import type { BallInfo } from '@/lottery/types'
import type { ChatLotteryPayload } from '@/room/ChatMessage'

/** Returns a date such as 2025年03月09日, or "" if the time is missing. */
function dateOf(time: ChatLotteryPayload['openTime']): string {
  const [year, month, day] = formatTimestampShorten(time).split('-')
  return year ? `${year}年${month}月${day}日` : ''
}

export const DrawCard = memo(function DrawCard({ draw }: { draw: ChatLotteryPayload }) {
  const { issue = '', openTime, openCode = [] } = draw
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Text style={styles.title}>第 {issue} 期开奖结果</Text>
        <Text style={styles.date}>{dateOf(openTime)}</Text>
      </View>
      <View style={styles.balls}>
        {openCode.slice(0, -1).map((ball, index) => (
          <Ball key={index} ball={ball} />
        ))}
        <Text allowFontScaling={false} style={styles.plus}>
          +
        </Text>
        <Ball ball={openCode.at(-1)} />
      </View>
    </View>
  )
})

const Ball = ({ ball }: { ball?: BallInfo }) => (
  <ColorfulBall ballTextContent={ball?.value} textContent={ball ? `${ball.pet}/${ball.ws}` : ''} icon={ball?.color} height={BALL} />
)

const BALL = 70

const styles = StyleSheet.create({
  card: {
    width: unit(600),
    height: unit(167),
    borderRadius: unit(16),
    borderWidth: 1,
    borderColor: findColor('home_list_bg'),
    backgroundColor: findColor('home_topNavigation_bg'),
  },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: unit(39), paddingHorizontal: unit(24) },
  title: { color: findColor('home_string_2'), fontSize: unit(23), fontWeight: '600' },
  date: { color: findColor('home_string_1'), fontSize: unit(19) },
  balls: { flexDirection: 'row', justifyContent: 'space-between', marginTop: unit(10), paddingHorizontal: unit(20) },
  plus: { color: findColor('search_small_text'), fontSize: unit(40), lineHeight: unit(BALL) },
})
