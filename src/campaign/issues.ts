import type { Count, KvDrawRecord } from '@/base/records'

/** The boards name an issue by its last three digits, whatever the lottery. */
export const formatIssue = (issue?: Count): string => String(issue ?? '').slice(-3)

/** The year stands in front of a full issue: around New Year neither the clock nor the current draw knows it. */
export const yearOf = (issue: string, otherwise: Count = ''): string => /^\d{4}(?=\d)/.exec(issue)?.[0] ?? String(otherwise)

/** This year and the one before. */
export const pastTwoYears = ({ currentYear }: Partial<KvDrawRecord>): string[] => {
  const year = Number(currentYear)
  return year > 0 ? [String(year), String(year - 1)] : []
}
