import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import type { ClientTab } from './useClients'

const tabs: [value: ClientTab, label: string][] = [
  ['mine', '我的客户'],
  ['others', '其他客户'],
]

export function HeaderTabs({ activeTab, onTabChange }: { activeTab: ClientTab; onTabChange: (tab: ClientTab) => void }) {
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {tabs.map(([value, label]) => {
        const isActive = value === activeTab
        return (
          <TouchableOpacity
            key={value}
            accessibilityRole="tab"
            accessibilityState={{ selected: isActive }}
            activeOpacity={0.6}
            onPress={() => onTabChange(value)}
            style={styles.tab}
          >
            <Text style={[styles.label, isActive && styles.activeLabel]}>{label}</Text>
            <View style={[styles.bar, isActive && styles.activeBar]} />
          </TouchableOpacity>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', backgroundColor: '#fff' },
  tab: { flex: 1, alignItems: 'center', paddingTop: calculateResponsiveWidth(20), gap: calculateResponsiveWidth(14) },
  label: { fontSize: calculateResponsiveWidth(30), color: ColorTheme.findColor('search_small_text') },
  activeLabel: { fontWeight: 'bold', color: ColorTheme.findColor('home_string_0') },
  bar: { width: calculateResponsiveWidth(48), height: calculateResponsiveWidth(6), borderRadius: calculateResponsiveWidth(3) },
  activeBar: { backgroundColor: ColorTheme.findColor('btn_border_chose') },
})
