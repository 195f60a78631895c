import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CodeInput } from '@/account/form/CodeInput'
import { ErrorLine } from '@/account/form/ErrorLine'
import { FormFrame } from '@/account/form/FormFrame'
import { PhoneInput } from '@/account/form/PhoneInput'
import { SubmitButton } from '@/account/form/SubmitButton'
import { TextLink } from '@/account/form/TextLink'
import { useFirstFocus } from '@/account/form/useFirstFocus'
import { navigate } from '@/app/navigation'
import type { ScreenProps } from '@/app/screenTable'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { unit } from '@/components/widget/layout'
import { maskPhone } from './maskPhone'
import { createPhoneVerificationForm } from './PhoneVerificationForm'

export default function PhoneVerification({ route }: ScreenProps<'PhoneVerification'>) {
  const [form] = useState(createPhoneVerificationForm)
  useFirstFocus(form.phone, form.code)
  const next = usePreventDoubleClick(form.submit, 2000)
  return (
    <FormFrame>
      {route.params?.fromSettings ? (
        <PhoneInput field={form.phone} value={maskPhone(form.phone.text)} editable={false} style={styles.locked} />
      ) : (
        <PhoneInput field={form.phone} next={form.code} maxLength={11} />
      )}
      <CodeInput
        field={form.code}
        maxLength={6}
        button={form.codeButton}
        onRequest={form.handleGetVerificationCode}
        onSubmitEditing={next}
      />
      <ErrorLine form={form} lines={2} />
      <SubmitButton title="下一步" onPress={next} />
      <View style={styles.help}>
        <TextLink title="无法获取验证码" onPress={() => navigate('CustomerService')} />
      </View>
    </FormFrame>
  )
}

const styles = StyleSheet.create({
  locked: { color: '#8E8E93' },
  help: { alignItems: 'center', marginTop: unit(20) },
})
