import { useState } from 'react'
import { CodeInput } from '@/account/form/CodeInput'
import { ErrorLine } from '@/account/form/ErrorLine'
import { LoginFrame } from '@/account/form/LoginFrame'
import { PhoneInput } from '@/account/form/PhoneInput'
import { SubmitButton } from '@/account/form/SubmitButton'
import { useFirstFocus } from '@/account/form/useFirstFocus'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { createSigninForm } from './SigninForm'

export default function Signin() {
  const [form] = useState(createSigninForm)
  useFirstFocus(form.phone, form.code)
  const logIn = usePreventDoubleClick(form.submit, 2000)
  return (
    <LoginFrame other={{ title: '账号密码登录', route: 'PasswordLogin' }}>
      <PhoneInput field={form.phone} next={form.code} maxLength={11} />
      <CodeInput
        field={form.code}
        maxLength={6}
        button={form.codeButton}
        onRequest={form.handleGetVerificationCode}
        onSubmitEditing={logIn}
      />
      <ErrorLine form={form} />
      <SubmitButton title="登录" onPress={logIn} />
    </LoginFrame>
  )
}
