import { useState } from 'react'
import { ErrorLine } from '@/account/form/ErrorLine'
import { LoginFrame } from '@/account/form/LoginFrame'
import { PasswordInput } from '@/account/form/PasswordInput'
import { PhoneInput } from '@/account/form/PhoneInput'
import { SubmitButton } from '@/account/form/SubmitButton'
import { useFirstFocus } from '@/account/form/useFirstFocus'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { PasswordLoginForm } from './PasswordLoginForm'

export default function PasswordLogin() {
  const [form] = useState(() => new PasswordLoginForm())
  useFirstFocus(form.phone, form.password)
  const logIn = usePreventDoubleClick(form.onLoginPress)
  return (
    <LoginFrame other={{ title: '验证码登录', route: 'Signin' }}>
      <PhoneInput field={form.phone} next={form.password} maxLength={11} />
      <PasswordInput field={form.password} placeholder="请输入密码" autoComplete="current-password" onSubmitEditing={logIn} />
      <ErrorLine form={form} lines={2} />
      <SubmitButton title="登录" onPress={logIn} />
    </LoginFrame>
  )
}
