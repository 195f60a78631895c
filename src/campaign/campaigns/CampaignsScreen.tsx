import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { push } from '@/app/navigation'
import type { ScreenProps } from '@/app/screenTable'
import { userStore } from '@/app/UserStore'
import { usePagedList } from '@/base/usePagedList'
import { MyEntries } from '@/components/drawing/MyEntries'
import { findColor } from '@/components/widget/ColorTheme'
import { DVUseInsets } from '@/components/widget/layout'
import { NavigationBar } from '@/components/widget/NavigationBar'
import { PagedListView } from '@/components/widget/PagedListView'
import { LotteryCustomButtonList } from '@/lottery/LotteryCustomButtonList'
import { lotteryStore } from '@/lottery/LotteryStore'
import { OwnListView } from '@/market/OwnListView'
import type { Campaign } from '@/market/types'
import { CampaignCard } from './CampaignCard'
import { loadCampaigns, PAGE_SIZE } from './loadCampaigns'

/** The campaigns of the chosen lottery: all of them, or those that the user has joined. */
export default observer(function CampaignsScreen({ route }: ScreenProps<'CampaignExpert' | 'MyCampaign'>) {
  const { top } = DVUseInsets()
  const isOwn = route.name === 'MyCampaign'
  const gameType = lotteryStore.choseGameType?.gameType
  const ListView = isOwn ? OwnListView : PagedListView
  const list = usePagedList(`${gameType} ${isOwn && userStore.userId}`, (page) => loadCampaigns(isOwn, page, gameType), PAGE_SIZE)
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      {isOwn ? (
        <NavigationBar title="我的竞选" />
      ) : (
        <NavigationBar title="竞选专家" rightIcon={{ Icon: MyEntries, label: '我的竞选', onPress: () => push('MyCampaign') }} />
      )}
      <LotteryCustomButtonList />
      <View style={styles.rows}>
        <ListView
          list={list}
          footer={{ loading: isOwn ? '上拉加载中...' : '加载中...', more: '上拉加载更多' }}
          keyExtractor={({ campaignId }, position) => campaignId ?? String(position)}
          renderItem={({ item }) => <CampaignCard campaign={item} onPress={open} />}
        />
      </View>
    </View>
  )
})

const open = ({ campaignId = '', isInProgress }: Campaign) => push('CampaignExpertDetail', { campaignId, isInProgress })

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: findColor('home_bg') }, rows: { flex: 1 } })
