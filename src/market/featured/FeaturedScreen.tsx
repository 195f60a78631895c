import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { DVUseInsets } from '@/components/widget/layout'
import { NavigationBar } from '@/components/widget/NavigationBar'
import { PagedListView } from '@/components/widget/PagedListView'
import { lotteryStore } from '@/lottery/LotteryStore'
import { FeaturedPredictCard } from '@/market/FeaturedPredictCard'
import { PurchaseDialog } from '@/market/PurchaseDialog'
import { useFeatured } from '@/market/useFeatured'
import { PredictSearchView } from './PredictSearchView'

/** All that is on sale for the next draw, with a search. */
export default function FeaturedScreen() {
  const { top } = DVUseInsets()
  const [title, setTitle] = useState('')
  const { list, purchase, read, openExpert } = useFeatured(title, lotteryStore.choseGameType?.gameType, title)
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <NavigationBar title="精选心水" />
      <PagedListView
        list={list}
        keyExtractor={({ userId }, position) => userId ?? String(position)}
        renderItem={({ item }) => <FeaturedPredictCard entry={item} onRead={read} onAvatarPress={openExpert} />}
        header={<PredictSearchView onSearch={(text) => (text === title ? list.refresh() : setTitle(text))} />}
      />
      <PurchaseDialog purchase={purchase} />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: findColor('home_bg') } })
