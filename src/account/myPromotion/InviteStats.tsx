import { StyleSheet, Text, View } from 'react-native'
import type { Count } from '@/app/base/records'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'

export function InviteStats({ today, total }: { today: Count; total: Count }) {
  return (
    <View style={styles.stats}>
      <Text style={styles.text}>
        今日邀请客户: <Text style={styles.number}>{today}人</Text>
      </Text>
      <Text style={styles.text}>
        总邀请客户: <Text style={styles.number}>{total}人</Text>
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  stats: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: unit(28) },
  text: { fontSize: unit(28), color: findColor('home_string_2') },
  number: { fontWeight: '600', color: findColor('lottery_history_lotteryDaya') },
})
