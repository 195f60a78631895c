import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { ErrorLine } from '@/account/form/ErrorLine'
import { FieldInput } from '@/account/form/FieldInput'
import { SubmitButton } from '@/account/form/SubmitButton'
import { LengthCounter } from '@/account/profile/LengthCounter'
import { ProfileFrame } from '@/account/profile/ProfileFrame'
import { saveProfile } from '@/account/profile/saveProfile'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { unit } from '@/components/widget/layout'
import { NicknameForm } from './NicknameForm'

const LONGEST = 24

export default function ModifyUserNickname() {
  const [form] = useState(() => new NicknameForm())
  const { nickname } = form
  const send = usePreventDoubleClick(() => void saveProfile('updateNickname', { nickname: nickname.text }, 200), 3000)
  const finish = () => {
    if (form.isReady) send()
  }
  return (
    <ProfileFrame title="请输入您想要的个人昵称" button={<SubmitButton title="完成" onPress={finish} />}>
      <FieldInput
        field={nickname}
        placeholder="目前的名称"
        maxLength={LONGEST}
        onSubmitEditing={finish}
        end={<LengthCounter field={nickname} limit={LONGEST} style={styles.counter} />}
      />
      <ErrorLine form={form} />
    </ProfileFrame>
  )
}

const styles = StyleSheet.create({ counter: { marginRight: unit(28) } })
