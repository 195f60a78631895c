import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { MenuRow } from '@/app/base/menus'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'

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
    gap: unit(40),
    paddingHorizontal: unit(20),
    paddingTop: unit(20),
  },
  label: {
    color: findColor('home_string_1'),
    fontSize: unit(36),
    fontWeight: '400',
    lineHeight: unit(50),
  },
  selectedLabel: { color: findColor('home_string_0'), fontWeight: '600' },
})
