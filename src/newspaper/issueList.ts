import type { IssueChoice, IssueListYear } from './types'

type IssueEntry = IssueListYear['issues'][number]

const isSame = (a: unknown, b: unknown): boolean => String(a) === String(b)

/** Services write years as numbers or as texts. */
export const issuesOfYear = (list: readonly IssueListYear[], year: unknown): readonly IssueEntry[] =>
  list.find((entry) => isSame(entry.year, year))?.issues ?? []

/** -1 when the year lacks the issue. */
export const positionOf = (issues: readonly IssueEntry[], issue: unknown): number => issues.findIndex((entry) => isSame(entry.issue, issue))

/** The choice of one of a year's issues, which run from the newest to the oldest. */
export const choiceAt = (year: IssueChoice['year'], issues: readonly IssueEntry[], position: number): IssueChoice => ({
  year,
  issue: String(issues[position]?.issue ?? ''),
  showLast: position + 1 < issues.length,
})
