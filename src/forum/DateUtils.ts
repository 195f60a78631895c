import { parseDateString } from '@/base/dates'
import { isEmptyStr, twoDigits } from '@/base/texts'

/** By the device's clock; texts keep the date and hour that they name. Null for what can't be read. */
function read(value: unknown): Date | null {
  if (typeof value === 'string') {
    try {
      return parseDateString(value)
    } catch {
      value = parseInt(value, 10)
    }
  }
  const date = new Date(typeof value === 'number' ? value : NaN)
  return Number.isNaN(date.getTime()) ? null : date
}

/** Dates as some lists show them. */
export const DateUtils = {
  /** 2025-03-01 */
  timestampToDate(value: unknown): string {
    const date = read(value)
    if (date) return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-')
    console.warn('无效的时间戳:', value)
    return ''
  },

  /** 2025-03-01 21:30:00 */
  timestampToDateTime(value: unknown): string {
    const date = read(value)
    const clock = date && [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')
    return clock ? `${DateUtils.timestampToDate(value)} ${clock}` : DateUtils.timestampToDate(value)
  },

  /** 2025年03月01日 21:30 */
  formatToChineseDateTime(value: unknown): string {
    if (isEmptyStr(value)) return ''
    const date = read(value)
    if (date) {
      const [month, day, hour, minute] = [date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()].map(twoDigits)
      return `${date.getFullYear()}年${month}月${day}日 ${hour}:${minute}`
    }
    console.warn('无效的日期字符串:', value)
    return ''
  },
}
