import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { ErrorLine } from '@/account/form/ErrorLine'
import { FieldInput } from '@/account/form/FieldInput'
import { SubmitButton } from '@/account/form/SubmitButton'
import { FormCard } from '@/account/profile/FormCard'
import { toastReason, useSaveProfile } from '@/account/profile/useSaveProfile'
import { usePreventDoubleClick } from '@/app/base/usePreventDoubleClick'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import { NicknameForm } from './NicknameForm'

const LONGEST = 24

export default function ModifyUserNickname() {
  const [form] = useState(() => new NicknameForm())
  const save = useSaveProfile('updateNickname', 200)
  const send = usePreventDoubleClick(() => void save({ nickname: form.nickname.text }).then(toastReason), 3000)
  const finish = () => {
    if (form.isReady) send()
  }
  return (
    <FormCard title="请输入您想要的个人昵称" button={<SubmitButton title="完成" onPress={finish} />}>
      <FieldInput
        field={form.nickname}
        placeholder="目前的名称"
        maxLength={LONGEST}
        onSubmitEditing={finish}
        end={<Counter form={form} />}
      />
      <ErrorLine form={form} />
    </FormCard>
  )
}

const Counter = observer(function Counter({ form }: { form: NicknameForm }) {
  return (
    <Text style={styles.counter}>
      {form.nickname.text.length}/{LONGEST}
    </Text>
  )
})

const styles = StyleSheet.create({
  counter: {
    marginRight: calculateResponsiveWidth(28),
    fontSize: calculateResponsiveWidth(26),
    color: ColorTheme.findColor('home_string_1'),
  },
})
