import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { BenefitBox } from '@/account/form/BenefitBox'
import { CodeInput } from '@/account/form/CodeInput'
import { ErrorLine } from '@/account/form/ErrorLine'
import { FieldInput } from '@/account/form/FieldInput'
import { FormFrame } from '@/account/form/FormFrame'
import { PasswordInput } from '@/account/form/PasswordInput'
import { PhoneInput } from '@/account/form/PhoneInput'
import { SubmitButton } from '@/account/form/SubmitButton'
import { useFirstFocus } from '@/account/form/useFirstFocus'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { RegisterForm } from './RegisterForm'

export default function Register() {
  const [form] = useState(() => new RegisterForm())
  const register = usePreventDoubleClick(form.onRegisterPress, 2000)
  useFirstFocus(form.phone, form.code, form.password, form.passwordAgain, form.nickname, form.inviteCode)
  return (
    <FormFrame>
      <PhoneInput field={form.phone} next={form.code} contextMenuHidden />
      <CodeInput
        field={form.code}
        next={form.password}
        button={form.codeButton}
        onRequest={form.handleGetVerificationCode}
        importantForAutofill="no"
      />
      <ErrorLine form={form} />
      <PasswordInput
        field={form.password}
        next={form.passwordAgain}
        placeholder="请设置一个6到16位的密码"
        autoComplete="new-password"
        contextMenuHidden
      />
      <PasswordInput
        field={form.passwordAgain}
        next={form.nickname}
        placeholder="请再次输入密码"
        autoComplete="new-password"
        contextMenuHidden
      />
      <FieldInput field={form.nickname} next={form.inviteCode} placeholder="请设置您的昵称（可不填）" maxLength={24} />
      <FieldInput
        field={form.inviteCode}
        placeholder="请输入您的邀请码（可不填）"
        keyboardType="number-pad"
        contextMenuHidden
        onSubmitEditing={register}
      />
      <RegisterButton form={form} onPress={register} />
      <Text style={styles.heading}>登录后你可以:</Text>
      <BenefitBox />
    </FormFrame>
  )
}

const RegisterButton = observer(function RegisterButton({ form, onPress }: { form: RegisterForm; onPress: () => void }) {
  return <SubmitButton title="注册" isActive={form.looksComplete} onPress={onPress} />
})

const styles = StyleSheet.create({
  heading: {
    marginTop: unit(48),
    marginBottom: unit(20),
    fontSize: unit(30),
    fontWeight: '600',
    color: findColor('home_string_0'),
  },
})
