import { StyleSheet, View } from 'react-native'
import { TopTabs } from '@/app/TopTabs'
import { findColor } from '@/components/widget/ColorTheme'
import { FollowFansNavigationBar } from '@/components/widget/FollowFansNavigationBar'
import { HistoryList } from './HistoryList'
import { discoverHistory, newspaperHistory, postHistory } from './historySources'

const tabs = {
  BrowsingHistoryTieZi: { title: '帖子', screen: () => <HistoryList sourceOf={postHistory} /> },
  BrowsingHistoryForum: { title: '发现', screen: () => <HistoryList sourceOf={discoverHistory} /> },
  BrowsingHistoryNewspaper: { title: '图纸', screen: () => <HistoryList sourceOf={newspaperHistory} /> },
}

export default function BrowsingHistoryTopTabs() {
  return (
    <View style={styles.screen}>
      <TopTabs
        tabs={tabs}
        canSwipe
        renderBar={(props) => <FollowFansNavigationBar tabBarProps={props} statusBarHeight={0} headerHeight={BAR_HEIGHT} fontSize={32} />}
      />
    </View>
  )
}

const BAR_HEIGHT = 35

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: findColor('home_bg') } })
