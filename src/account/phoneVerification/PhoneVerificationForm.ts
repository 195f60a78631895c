import { COUNTRY_CODE } from '@/account/form/inputRules'
import { fromHere } from '@/account/form/leaving'
import { PhoneCodeForm } from '@/account/form/PhoneCodeForm'
import { refusalText } from '@/account/form/refusals'
import { navigate } from '@/app/navigation'
import { userStore } from '@/app/UserStore'

export const createPhoneVerificationForm = (): PhoneCodeForm =>
  new PhoneCodeForm({
    sendCode: (phone, tell) => userStore.resetPasswordSendCode(COUNTRY_CODE, phone, tell),
    submit({ phone, token }, code, refuse) {
      const goOn = fromHere((proof?: string) =>
        navigate('ResetPassword', { token: proof, phone, countryCode: COUNTRY_CODE, fromSettings: false }),
      )
      userStore.verifyResetCode(token, code, (ok, report) => {
        if (ok) goOn(report?.token)
        else refuse(refusalText(report, '验证码错误'))
      })
    },
  })
