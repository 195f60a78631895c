import { makeAutoObservable } from 'mobx'
import { createRef } from 'react'
import { Keyboard } from 'react-native'
import { FormField } from '@/account/form/FormField'
import { COUNTRY_CODE, isPhone } from '@/account/form/inputRules'
import type { VerificationCodeButtonHandle } from '@/account/form/VerificationCodeButton'
import { saveProfile } from '@/account/profile/saveProfile'
import { limitTaps } from '@/app/base/limitTaps'
import { isEmptyStr } from '@/app/base/texts'
import { DVToast } from '@/components/widget/DVToast'
import type { ApiResponse } from '@/net/apiResponse'
import { fetchIpData } from '@/net/deviceIdentity'
import { envelopeOr } from '@/net/outcomes'

const clientType = 'C_APP'

/** The user proves to hold the phone that the account is bound to. */
export class PhoneProofForm {
  readonly phone = new FormField()
  readonly code = new FormField()
  readonly codeButton = createRef<VerificationCodeButtonHandle>()
  error = ''
  private token = ''

  constructor() {
    makeAutoObservable<this, 'verify'>(this, { codeButton: false, verify: false }, { autoBind: true, deep: false })
  }

  async getCode(): Promise<void> {
    this.code.focus()
    this.code.empty()
    const mobile = this.phone.text
    this.showError(isPhone(mobile) ? '' : '手机格式错误')
    if (!isPhone(mobile)) return
    const body = { clientType, mobileCountryCode: COUNTRY_CODE, mobile, ipInfo: await fetchIpData() }
    this.applyCodeReply(await envelopeOr(null, 'changeMobileSendCode', body))
  }

  next(): void {
    if (!isPhone(this.phone.text)) {
      this.phone.mark()
      return DVToast.toast('请输入手机号')
    }
    if (!this.code.text) return DVToast.toast('请输入验证码')
    this.verify()
  }

  private readonly verify = limitTaps(async () => {
    Keyboard.dismiss()
    const reply = await saveProfile('changeMobileVerify', this.proof(), 500)
    if (reply && !reply.success) this.showError('手机格式或验证码错误')
  }, 3000)

  private async proof(): Promise<object> {
    const { token, code } = this
    return { token, authCode: code.text, clientType, ipInfo: await fetchIpData() }
  }

  private applyCodeReply(reply: ApiResponse | null): void {
    if (!reply) return DVToast.toast('发送验证码失败')
    if (!reply.success) {
      if (!isEmptyStr(reply.errMessage)) this.showError(reply.errMessage)
      return
    }
    this.token = reply.data?.token ?? ''
    this.codeButton.current?.resetTimer()
    DVToast.toast('发送验证码成功')
  }

  private showError(text: string): void {
    this.error = text
    this.phone.mark(text !== '')
  }
}
