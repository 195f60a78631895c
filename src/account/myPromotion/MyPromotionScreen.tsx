import { StyleSheet, View } from 'react-native'
import { TitledScreen } from '@/components/widget/TitledScreen'
import { ClientListView } from './ClientListView'
import { PromoteButton } from './PromoteButton'

export default function MyPromotionScreen() {
  return (
    <TitledScreen title="我的推广" color="#fff">
      <View style={styles.list}>
        <ClientListView />
      </View>
      <PromoteButton />
    </TitledScreen>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1 },
})
