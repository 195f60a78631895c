import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { goBack } from '@/app/navigation'
import type { ScreenProps } from '@/app/screenTable'
import { findColor } from '@/components/widget/ColorTheme'
import { DVUseInsets, unit } from '@/components/widget/layout'
import { IssueFilterSheet, type IssueFilterSheetHandle } from '@/newspaper/IssueFilterSheet'
import { IssueTabBar } from '@/newspaper/IssueTabBar'
import { PageTitleBar } from '@/newspaper/PageTitleBar'
import { AnimalVoteCell } from './AnimalVoteCell'
import { useVotingRecords } from './useVotingRecords'

export default observer(function VotingRecordsScreen({ route }: ScreenProps<'VotingRecords'>) {
  const { records, tally, choose, retry } = useVotingRecords(route.params)
  const { top } = DVUseInsets()
  const sheet = useRef<IssueFilterSheetHandle>(null)

  if (!records) {
    return (
      <View style={[styles.screen, { paddingTop: top }]}>
        <PageTitleBar title="投票记录" />
        <ActivityIndicator size="large" color={findColor('home_string_1')} style={styles.loading} />
      </View>
    )
  }
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <PageTitleBar title="投票记录">{records.issue !== '' && <Text style={styles.issue}>第{records.issue}期</Text>}</PageTitleBar>
      <IssueTabBar {...records} chooseItem={choose} onOpenMore={() => sheet.current?.show()} />
      {records.issueList.length === 0 && (
        <Text accessibilityRole="button" onPress={() => void retry()} style={styles.missing}>
          期数加载失败，点击重试
        </Text>
      )}
      <AnimalVoteCell data={tally} onBackPress={goBack} />
      <IssueFilterSheet
        ref={sheet}
        {...records}
        searchList={(choice) => {
          choose(choice)
          sheet.current?.hide()
        }}
      />
    </View>
  )
})

const styles = StyleSheet.create({
  loading: { flex: 1 },
  missing: { paddingTop: unit(40), color: findColor('home_string_1'), fontSize: unit(26), textAlign: 'center' },
  screen: { flex: 1, backgroundColor: findColor('home_bg') },
  issue: { color: '#34C759', fontSize: unit(28) },
})
