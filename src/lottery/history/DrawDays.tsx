import { ScrollView, StyleSheet, Text } from 'react-native'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'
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
  content: { alignItems: 'center', paddingBottom: calculateResponsiveWidth(40) },
  caption: {
    marginBottom: calculateResponsiveWidth(30),
    color: ColorTheme.findColor('home_string_1'),
    fontSize: calculateResponsiveWidth(26),
  },
})
