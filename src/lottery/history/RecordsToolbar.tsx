import { observer } from 'mobx-react-lite'
import type { ReactElement } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { DownArrow } from '@/components/drawing/DownArrow'
import { Eye } from '@/components/drawing/Eye'
import { EyeOff } from '@/components/drawing/EyeOff'
import { FallingOrder } from '@/components/drawing/FallingOrder'
import { RisingOrder } from '@/components/drawing/RisingOrder'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { lotteryStore } from '@/lottery/LotteryStore'
import type { useDrawHistory } from '@/lottery/useDrawHistory'

type RecordsToolbarProps = {
  history: ReturnType<typeof useDrawHistory>
  hasElements: boolean
  toggleElements: () => void
}

export const RecordsToolbar = observer(function RecordsToolbar({ history, hasElements, toggleElements }: RecordsToolbarProps) {
  const { year, isAscending, reverse } = history
  return (
    <View style={styles.row}>
      <Text style={styles.title}>{year && `${year}年`}开奖记录</Text>
      <Control label={isAscending ? '升序' : '降序'} onPress={reverse}>
        {isAscending ? <RisingOrder width={ICON_SIZE} /> : <FallingOrder width={ICON_SIZE} />}
      </Control>
      <Control label="五行" color={findColor(hasElements ? 'home_string_0' : 'home_string_1')} onPress={toggleElements}>
        {hasElements ? <Eye width={ICON_SIZE} /> : <EyeOff width={ICON_SIZE} color={findColor('home_string_1')} />}
      </Control>
      <Control label={lotteryStore.historyColorBallSortType} onPress={() => lotteryStore.setOpenHistorySearch(true)} isIconLast>
        <DownArrow width={ICON_SIZE} />
      </Control>
    </View>
  )
})

type ControlProps = { label: string; color?: string; onPress: () => void; isIconLast?: boolean; children: ReactElement }

function Control({ label, color, onPress, isIconLast, children }: ControlProps) {
  return (
    <Pressable accessibilityRole="button" hitSlop={12} onPress={onPress} style={[styles.control, isIconLast && styles.reversed]}>
      {children}
      <Text style={[styles.label, color !== undefined && { color }]}>{label}</Text>
    </Pressable>
  )
}

const ICON_SIZE = unit(32)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: unit(24),
    height: unit(72),
    paddingHorizontal: unit(20),
  },
  title: { flex: 1, color: findColor('home_string_0'), fontSize: unit(32), fontWeight: '600' },
  control: { flexDirection: 'row', alignItems: 'center', gap: unit(4) },
  reversed: { flexDirection: 'row-reverse' },
  label: { color: findColor('home_string_0'), fontSize: unit(26) },
})
