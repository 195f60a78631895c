import type { Flag } from '@/base/records'
import { showCentredToast } from '@/components/widget/CentredToast'

/** Tells the reader that his like or favourite has come through, or that it is taken back. */
export const tellToggled = (what: '喜欢' | '收藏', flag: Flag): void => showCentredToast(`${flag === 'y' ? '' : '取消'}${what}成功`)
