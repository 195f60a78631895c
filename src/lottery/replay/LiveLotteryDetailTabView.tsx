import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { MenuRow } from '@/app/base/menus'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'

type ReplayTabsProps = { tabData: MenuRow[]; selectedTab: MenuRow; onTabPress: (tab: MenuRow) => void }

export function LiveLotteryDetailTabView({ tabData, selectedTab, onTabPress }: ReplayTabsProps) {
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {tabData.map((tab) => {
        const isSelected = tab.seriesCode === selectedTab.seriesCode
        return (
          <Pressable
            key={tab.seriesCode}
            accessibilityRole="tab"
            accessibilityState={{ selected: isSelected }}
            hitSlop={10}
            onPress={() => onTabPress(tab)}
          >
            <Text style={[styles.label, isSelected && styles.selectedLabel]}>{tab.seriesName}</Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: calculateResponsiveWidth(40),
    paddingHorizontal: calculateResponsiveWidth(20),
    paddingTop: calculateResponsiveWidth(20),
  },
  label: {
    color: ColorTheme.findColor('home_string_1'),
    fontSize: calculateResponsiveWidth(36),
    fontWeight: '400',
    lineHeight: calculateResponsiveWidth(50),
  },
  selectedLabel: { color: ColorTheme.findColor('home_string_0'), fontWeight: '600' },
})
