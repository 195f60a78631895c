import { makeAutoObservable } from 'mobx'
import { createRef } from 'react'
import { Keyboard } from 'react-native'
import type { AccountReport } from '@/app/accountAction'
import { userStore } from '@/app/UserStore'
import { DVToast } from '@/components/widget/DVToast'
import { sendCode } from '@/net/accountRequests'
import type { ApiResponse } from '@/net/apiResponse'
import { fetchIpData } from '@/net/deviceIdentity'
import { FormField } from '@/account/form/FormField'
import { COUNTRY_CODE, isPhone } from '@/account/form/inputRules'
import { announceLoginChange, fromHere, leaveSignin } from '@/account/form/leaving'
import { refusalCode, refusalText, REFUSED } from '@/account/form/refusals'
import type { VerificationCodeButtonHandle } from '@/account/form/VerificationCodeButton'

export class SigninForm {
  readonly phone: FormField = new FormField({
    start: () => userStore.getLastUsedPhone().phone,
    onChange: () => (this.sentCode = null),
  })
  readonly code = new FormField()
  readonly codeButton = createRef<VerificationCodeButtonHandle>()
  error = ''
  /** The last code that was sent: its token logs in this phone and no other. */
  private sentCode: { phone: string; token: string } | null = null

  constructor() {
    makeAutoObservable(this, { codeButton: false }, { autoBind: true, deep: false })
  }

  async handleGetVerificationCode(): Promise<void> {
    this.code.focus()
    const phone = this.phone.text
    this.phone.mark(!isPhone(phone))
    this.showError(isPhone(phone) ? '' : '手机格式错误')
    if (!isPhone(phone)) return
    const reply = await sendCode(COUNTRY_CODE, phone, await fetchIpData())
    // The user may have gone on to another phone, which this code says nothing about.
    if (phone === this.phone.text) this.applyCodeReply(phone, reply)
  }

  onLoginPress(): void {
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
    const leave = fromHere(leaveSignin)
    userStore.mobileLoginVerify(this.sentCode.token, this.code.text, (ok, report) => {
      if (!ok) return this.refuse(report)
      userStore.saveLastUsedPhone(phone, COUNTRY_CODE)
      DVToast.toast('登录成功')
      announceLoginChange(leave)
    })
  }

  private applyCodeReply(phone: string, reply?: ApiResponse): void {
    if (reply?.success) {
      userStore.saveLastUsedPhone(phone, COUNTRY_CODE)
      this.sentCode = { phone, token: reply.data?.token ?? '' }
      this.codeButton.current?.resetTimer()
      this.codeButton.current?.reSetTip('重新获取')
      DVToast.toast('发送验证码成功')
    } else if (refusalCode(reply) === REFUSED.phoneUnknown) {
      DVToast.toast(refusalText(reply, '该手机号未注册，请先注册'))
    } else {
      this.showError(refusalText(reply, '发送验证码失败'))
      this.phone.mark()
      DVToast.toast(this.error)
    }
  }

  private refuse(report?: AccountReport): void {
    this.showError(refusalCode(report) === REFUSED.wrongLoginCode ? '验证码错误' : refusalText(report, ''))
    this.code.mark()
  }

  private showError(text: string): void {
    this.error = text
  }
}
