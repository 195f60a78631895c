import { observer } from 'mobx-react-lite'
import { useEffect, useState, type PropsWithChildren } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { LiveLotteryViedoDetailTab, type MenuRow } from '@/app/base/menus'
import type { SiteRecord } from '@/app/base/records'
import type { ScreenProps } from '@/app/screenTable'
import { findColor } from '@/components/widget/ColorTheme'
import { DVNavigationBar } from '@/components/widget/DVNavigationBar'
import { unit, DVUseInsets } from '@/components/widget/layout'
import { LoadErrorView } from '@/components/widget/LoadErrorView'
import { TrackedScrollView } from '@/components/widget/TrackedScrollView'
import type { LotteryRoutes } from '@/lottery/routes'
import { openUrl } from '@/platform/openUrl'
import { LiveLotteryDetailTabView } from './LiveLotteryDetailTabView'
import { LiveLotteryVideoDetailHeader } from './LiveLotteryVideoDetailHeader'
import { ReplayDetail } from './ReplayDetail'
import { SiteGrid } from './SiteGrid'
import { TopicList } from './TopicList'
import { useReplayPlayer } from './useReplayPlayer'

const [topicTab] = LiveLotteryViedoDetailTab

export default observer(function ReplayDetailScreen({ route }: ScreenProps<LotteryRoutes, 'LiveLotteryVideoDetail'>) {
  const issue = route.params?.issue
  const { bottom } = DVUseInsets()
  const [detail] = useState(() => new ReplayDetail())
  const [selectedTab, setSelectedTab] = useState(topicTab!)
  const player = useReplayPlayer()
  useEffect(() => void detail.loadReplayDetail(issue), [detail, issue])

  const onTabPress = (tab: MenuRow) => {
    setSelectedTab(tab)
    if (tab === topicTab) void detail.topics.kvBbsForumPostListPress(detail.gameType)
  }
  const pause = () => player.current?.stopVideo()
  const openSite = ({ siteUrl1 = '' }: SiteRecord) => {
    pause()
    if (/^https?:\/\//i.test(siteUrl1)) openUrl(siteUrl1).catch(() => {})
  }

  if (detail.isLoading) {
    return (
      <Frame>
        <ActivityIndicator size="small" color="#999999" style={styles.spinner} />
      </Frame>
    )
  }
  if (detail.errorText) {
    return (
      <Frame>
        <LoadErrorView errorText={detail.errorText} onRetry={() => void detail.loadReplayDetail(issue)} />
      </Frame>
    )
  }
  return (
    <Frame title={`${issue}期开奖回放视频`}>
      <LiveLotteryVideoDetailHeader videoDetail={detail.replay} videoPlayerRef={player} />
      <TrackedScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: unit(20) + bottom }}>
        <LiveLotteryDetailTabView tabData={LiveLotteryViedoDetailTab} selectedTab={selectedTab} onTabPress={onTabPress} />
        {selectedTab === topicTab ? (
          <TopicList topics={detail.topics} gameType={detail.gameType} onLeave={pause} />
        ) : (
          <SiteGrid gameType={detail.gameType} onSitePress={openSite} />
        )}
      </TrackedScrollView>
    </Frame>
  )
})

function Frame({ title = '', children }: PropsWithChildren<{ title?: string }>) {
  const { top } = DVUseInsets()
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <DVNavigationBar title={title} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: findColor('home_bg') },
  spinner: { flex: 1 },
})
