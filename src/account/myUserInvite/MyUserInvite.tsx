import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { FormFrame } from '@/account/form/FormFrame'
import { SubmitButton } from '@/account/form/SubmitButton'
import { InviteIllustration } from '@/components/drawing/InviteIllustration'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { CodeSearch } from './CodeSearch'
import { InviterBinding } from './InviterBinding'
import { InviterCard } from './InviterCard'
import { ResultDialog } from './ResultDialog'

export default observer(function MyUserInvite() {
  const [binding] = useState(() => new InviterBinding())
  useEffect(() => void binding.open(), [binding])
  const { inviter, isBound, isLoading, notice } = binding
  return (
    <FormFrame style={styles.screen} contentStyle={styles.content}>
      <View style={styles.illustration}>
        <InviteIllustration width={unit(650)} />
      </View>
      {isBound === false && <CodeSearch binding={binding} />}
      {isLoading ? (
        <ActivityIndicator size="large" color={findColor('btn_border_chose')} style={styles.spinner} />
      ) : (
        inviter && <InviterCard inviter={inviter} />
      )}
      {isBound === false && inviter && <SubmitButton title="确认添加" isActive={!isLoading} onPress={binding.handleConfirm} />}
      {notice && <ResultDialog notice={notice} onClose={binding.closeNotice} />}
    </FormFrame>
  )
})

const styles = StyleSheet.create({
  screen: { backgroundColor: findColor('home_bg') },
  content: { paddingHorizontal: unit(24), paddingTop: unit(24) },
  illustration: { alignItems: 'center' },
  spinner: { height: unit(166) },
})
