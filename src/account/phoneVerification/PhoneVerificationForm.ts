import { makeAutoObservable } from 'mobx'
import { createRef } from 'react'
import { Keyboard } from 'react-native'
import type { AccountReport } from '@/app/accountAction'
import { navigate } from '@/app/navigation'
import { userStore } from '@/app/UserStore'
import { DVToast } from '@/components/widget/DVToast'
import { FormField } from '@/account/form/FormField'
import { COUNTRY_CODE, isPhone } from '@/account/form/inputRules'
import { fromHere } from '@/account/form/leaving'
import { refusalCode, refusalText, REFUSED } from '@/account/form/refusals'
import type { VerificationCodeButtonHandle } from '@/account/form/VerificationCodeButton'

export class PhoneVerificationForm {
  readonly phone: FormField = new FormField({
    start: () => userStore.getLastUsedPhone().phone,
    onChange: () => (this.sentCode = null),
  })
  readonly code = new FormField()
  readonly codeButton = createRef<VerificationCodeButtonHandle>()
  error = ''
  /** The last code that was sent: its token proves this phone and no other. */
  private sentCode: { phone: string; token: string } | null = null

  constructor() {
    makeAutoObservable(this, { codeButton: false }, { autoBind: true, deep: false })
  }

  handleGetVerificationCode(): void {
    this.code.focus()
    const phone = this.phone.text
    this.phone.mark(!isPhone(phone))
    this.error = isPhone(phone) ? '' : '手机格式错误'
    if (!isPhone(phone)) return
    userStore.resetPasswordSendCode(COUNTRY_CODE, phone, (ok, report) => {
      if (ok) this.keepCode(phone, report)
      else this.refuseCode(report)
    })
  }

  onNextPress(): void {
    const phone = this.phone.text
    if (!isPhone(phone)) {
      this.phone.mark()
      return DVToast.toast('手机格式错误')
    }
    if (this.sentCode?.phone !== phone) return DVToast.toast('请点击获取验证码')
    if (!this.code.text) {
      this.code.mark()
      return DVToast.toast('请输入验证码')
    }
    Keyboard.dismiss()
    const goOn = fromHere((token?: string) => navigate('ResetPassword', { token, phone, countryCode: COUNTRY_CODE, fromSettings: false }))
    userStore.verifyResetCode(this.sentCode.token, this.code.text, (ok, report) => {
      if (ok) goOn(report?.token)
      else this.refuse(report)
    })
  }

  private keepCode(phone: string, report?: AccountReport): void {
    userStore.saveLastUsedPhone(phone, COUNTRY_CODE)
    this.sentCode = { phone, token: report?.token ?? '' }
    this.codeButton.current?.resetTimer()
    this.codeButton.current?.reSetTip('重新获取')
    DVToast.toast('发送验证码成功')
  }

  private refuseCode(report?: AccountReport): void {
    if (refusalCode(report) === REFUSED.phoneUnknown) return DVToast.toast(refusalText(report, '该手机号未注册，请先注册'))
    this.error = refusalText(report, '发送验证码失败')
    this.phone.mark()
    DVToast.toast(this.error)
  }

  private refuse(report?: AccountReport): void {
    this.error = refusalText(report, '验证码错误')
    this.code.mark()
  }
}
