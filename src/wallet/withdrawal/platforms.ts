import { recordsOf } from '@/base/recordsOf'
import { textOf } from '@/base/texts'

/** An account on an outside platform to which stars can go. */
export type BoundPlatformAccount = { platName: string; platAccount: string; userName: string }

export type WithdrawalPlatform = { platName: string; url: string }

/** The service names a platform by a record or by its name alone. */
export const readPlatforms = (entries: unknown[]): WithdrawalPlatform[] =>
  entries
    .map((entry) => (typeof entry === 'object' && entry !== null ? (entry as Record<string, unknown>) : { platName: entry, url: '' }))
    .map(({ platName, url }) => ({ platName: textOf(platName), url: textOf(url) }))
    .filter(({ platName }) => platName)

export const readAccounts = (entries: unknown[]): BoundPlatformAccount[] =>
  recordsOf<BoundPlatformAccount>(entries, 'platName', 'platAccount').filter(({ platName }) => platName)

/** The platforms on which the user has no account yet. */
export const withoutAccount = (platforms: WithdrawalPlatform[], accounts: BoundPlatformAccount[]): WithdrawalPlatform[] =>
  platforms.filter(({ platName }) => !accounts.some((account) => account.platName === platName))
