import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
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
            aria-selected={isActive}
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
  tab: { flex: 1, alignItems: 'center', paddingTop: unit(20), gap: unit(14) },
  label: { fontSize: unit(30), color: findColor('search_small_text') },
  activeLabel: { fontWeight: 'bold', color: findColor('home_string_0') },
  bar: { width: unit(48), height: unit(6), borderRadius: unit(3) },
  activeBar: { backgroundColor: findColor('btn_border_chose') },
})
