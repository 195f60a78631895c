import { ActivityIndicator, ScrollView, StyleSheet } from 'react-native'
import { recordsOf } from '@/base/recordsOf'
import { findColor } from '@/components/widget/ColorTheme'
import { unit, DVUseInsets } from '@/components/widget/layout'
import { TitledScreen } from '@/components/widget/TitledScreen'
import { MedalCard } from './MedalCard'
import { useMedals } from './useMedals'

export default function MyMedal() {
  const { bottom } = DVUseInsets()
  const { isLoading, newest, groups } = useMedals()
  return (
    <TitledScreen title="我的勋章" color="#fff">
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
    </TitledScreen>
  )
}

const styles = StyleSheet.create({
  list: { backgroundColor: findColor('home_bg') },
  content: { paddingTop: unit(24), paddingHorizontal: unit(24) },
})
