import { StyleSheet, View } from 'react-native'
import { SubmitButton } from '@/account/form/SubmitButton'
import { navigate } from '@/app/navigation'
import { unit, DVUseInsets } from '@/components/widget/layout'

export function PromoteButton() {
  const { bottom } = DVUseInsets()
  return (
    <View style={[styles.foot, { paddingBottom: bottom + unit(20) }]}>
      <SubmitButton title="马上去推广" onPress={() => navigate('InviteFriends')} />
    </View>
  )
}

const styles = StyleSheet.create({ foot: { paddingHorizontal: 18, backgroundColor: '#fff' } })
