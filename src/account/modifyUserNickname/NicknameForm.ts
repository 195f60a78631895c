import { makeAutoObservable } from 'mobx'
import { FormField } from '@/account/form/FormField'
import { isNickname } from '@/account/form/inputRules'
import { userStore } from '@/app/UserStore'

export class NicknameForm {
  readonly nickname: FormField = new FormField({
    start: () => userStore.userInfo.nickname ?? '',
    onChange: () => this.nickname.mark(!isNickname(this.nickname.text)),
  })

  constructor() {
    makeAutoObservable(this, {}, { deep: false })
  }

  get error(): string {
    return this.nickname.isMarked ? '请设置2-24个字符，不包括@<>/等无效字符' : ''
  }

  /** The present nickname counts as valid until it is touched. */
  get isReady(): boolean {
    return !this.nickname.isMarked && this.nickname.text !== ''
  }
}
