import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import { recordsOf } from '@/base/recordsOf'
import { findColor } from '@/components/widget/ColorTheme'
import { unit, DVUseInsets } from '@/components/widget/layout'
import { NavigationBar } from '@/components/widget/NavigationBar'
import { MedalCard } from './MedalCard'
import { useMedals } from './useMedals'

export default function MyMedal() {
  const { top, bottom } = DVUseInsets()
  const { isLoading, newest, groups } = useMedals()
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <NavigationBar title="我的勋章" />
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={[styles.content, { paddingBottom: bottom }]}
      >
        {isLoading && <ActivityIndicator size="small" color={findColor('home_string_1')} />}
        {newest.length > 0 && <MedalCard title="最近获得" medals={newest} />}
        {groups.map(({ type, list }, index) => (
          <MedalCard key={`${index} ${type}`} title={type} medals={recordsOf(list, 'name')} />
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#fff' },
  list: { backgroundColor: findColor('home_bg') },
  content: { paddingTop: unit(24), paddingHorizontal: unit(24) },
})
