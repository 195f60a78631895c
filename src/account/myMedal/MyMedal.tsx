import { ScrollView, StyleSheet } from 'react-native'
import { recordsOf } from '@/base/recordsOf'
import { findColor } from '@/components/widget/ColorTheme'
import { unit, DVUseInsets } from '@/components/widget/layout'
import { RecordScreen } from '@/components/widget/RecordScreen'
import { MedalCard } from './MedalCard'
import { useMedals } from './useMedals'

export default function MyMedal() {
  const { bottom } = DVUseInsets()
  return (
    <RecordScreen title="我的勋章" color="#fff" loaded={useMedals()}>
      {({ newest, groups }) => (
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={styles.list}
          contentContainerStyle={[styles.content, { paddingBottom: bottom }]}
        >
          {newest.length > 0 && <MedalCard title="最近获得" medals={newest} />}
          {groups.map(({ type, list }, index) => (
            <MedalCard key={`${index} ${type}`} title={type} medals={recordsOf(list, 'name')} />
          ))}
        </ScrollView>
      )}
    </RecordScreen>
  )
}

const styles = StyleSheet.create({
  list: { backgroundColor: findColor('home_bg') },
  content: { paddingTop: unit(24), paddingHorizontal: unit(24) },
})
