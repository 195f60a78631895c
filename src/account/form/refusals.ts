import type { AccountReport } from '@/app/accountAction'

/** Why the service said no. */
export const REFUSED = {
  phoneUnknown: '10114',
  phoneTaken: '10029',
  wrongLoginCode: '729',
  codeExpired: '10030',
  wrongCode: '10031',
  passwordsDiffer: '10100',
} as const

/** The code as text; "" for a call that failed on its way. */
export const refusalCode = (report?: AccountReport): string => String(report?.errCode ?? '')

/** The service's own words, or `otherwise` when it has none. */
export function refusalText(report: AccountReport | undefined, otherwise: string): string {
  const message: unknown = report?.errMessage
  return typeof message === 'string' && message ? message : otherwise
}
