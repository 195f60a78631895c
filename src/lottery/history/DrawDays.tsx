import { ScrollView, StyleSheet, Text } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { DrawDayCalendar } from './DrawDayCalendar'

export function DrawDays() {
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      <Text style={styles.caption}>开奖日期对照表，可查看当月及下一个月的开奖日期</Text>
      <DrawDayCalendar />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingBottom: unit(40) },
  caption: {
    marginBottom: unit(30),
    color: findColor('home_string_1'),
    fontSize: unit(26),
  },
})
