import { StyleSheet, Text, View } from 'react-native'
import type { Count } from '@/app/base/records'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'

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
  stats: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: calculateResponsiveWidth(28) },
  text: { fontSize: calculateResponsiveWidth(28), color: ColorTheme.findColor('home_string_2') },
  number: { fontWeight: '600', color: ColorTheme.findColor('lottery_history_lotteryDaya') },
})
