import { StyleSheet, View } from 'react-native'
import { DVUseInsets } from '@/components/widget/layout'
import { NavigationBar } from '@/components/widget/NavigationBar'
import { ClientListView } from './ClientListView'
import { PromoteButton } from './PromoteButton'

export default function MyPromotionScreen() {
  const { top } = DVUseInsets()
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <NavigationBar title="我的推广" />
      <View style={styles.list}>
        <ClientListView />
      </View>
      <PromoteButton />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#fff' },
  list: { flex: 1 },
})
