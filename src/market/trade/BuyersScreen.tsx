import { memo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { navigate } from '@/app/navigation'
import type { ScreenProps } from '@/app/screenTable'
import { formatTimestampWithSeconds } from '@/base/dates'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import type { SaleBuyerRecord } from '@/market/types'
import { TradeRow } from './TradeRow'
import { TradeScreen } from './TradeScreen'

const SalesDetailItem = memo(({ buyer: { userId, avatar, nickname, point, createTime } }: { buyer: SaleBuyerRecord }) => (
  <TradeRow avatar={avatar} nickname={nickname} onPress={() => navigate('PersonalCenter', { targetUserId: userId })}>
    <Text style={styles.points}>积分:{point}</Text>
    <Text style={styles.time}>{formatTimestampWithSeconds(createTime)}</Text>
  </TradeRow>
))

/** Who bought one of the user's predictions. */
export default function BuyersScreen({ route }: ScreenProps<'SalesDetail'>) {
  const { predictionId = '' } = route.params
  return (
    <TradeScreen<SaleBuyerRecord>
      title="卖料明细"
      request="SenseSaleDetailRequest"
      subject={{ predictionId }}
      keyOf={({ userId }) => userId}
      renderRow={(buyer) => <SalesDetailItem buyer={buyer} />}
    />
  )
}

const styles = StyleSheet.create({
  points: { flex: 1, color: findColor('home_string_2'), fontSize: unit(26) },
  time: { color: findColor('home_string_1'), fontSize: unit(24) },
})
