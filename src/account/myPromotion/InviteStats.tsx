import { StyleSheet, Text, View } from 'react-native'
import type { Count } from '@/base/records'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import type { CustomerCounts } from './useClients'

const peopleOf = (counts: CustomerCounts | null, count?: Count): string => (counts ? `${count ?? 0}人` : '--')

export function InviteStats({ counts }: { counts: CustomerCounts | null }) {
  return (
    <View style={styles.stats}>
      <Text style={styles.text}>
        今日邀请客户: <Text style={styles.number}>{peopleOf(counts, counts?.dailyCnt)}</Text>
      </Text>
      <Text style={styles.text}>
        总邀请客户: <Text style={styles.number}>{peopleOf(counts, counts?.totalCnt)}</Text>
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  stats: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: unit(28) },
  text: { fontSize: unit(28), color: findColor('home_string_2') },
  number: { fontWeight: '600', color: findColor('lottery_history_lotteryDaya') },
})
