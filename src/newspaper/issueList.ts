import type { IssueChoice, IssueListYear } from './types'

type IssueEntry = IssueListYear['issues'][number]
type DatedIssue = IssueEntry & Pick<IssueListYear, 'year'>

const isSame = (a: unknown, b: unknown): boolean => String(a) === String(b)

/** Services write years as numbers or as texts. */
export const issuesOfYear = (list: readonly IssueListYear[], year: unknown): readonly IssueEntry[] =>
  list.find((entry) => isSame(entry.year, year))?.issues ?? []

/** The issues of all years in one row, the newest first: a new year's first issue has the last one of the old year beside it. */
export const issueRow = (list: readonly IssueListYear[]): readonly DatedIssue[] =>
  [...list].sort((a, b) => Number(b.year) - Number(a.year)).flatMap(({ year, issues }) => issues.map((entry) => ({ ...entry, year })))

/** -1 when the row lacks the issue. */
export const positionOf = (row: readonly DatedIssue[], { year, issue }: Record<'year' | 'issue', unknown>): number =>
  row.findIndex((entry) => isSame(entry.issue, issue) && isSame(entry.year, year))

/** Whether an older issue follows. */
export const hasOlder = (row: readonly DatedIssue[], choice: Pick<IssueChoice, 'year' | 'issue'>): boolean =>
  positionOf(row, choice) + 1 < row.length
