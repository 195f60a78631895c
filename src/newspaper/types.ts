import type { Count } from '@/base/records'

export type { IssueListYear, NewspaperIssue } from '@/base/records'

/** What the issue bar and the filter sheet tell their host. */
export type IssueChoice = {
  year: Count
  issue: string
  /** An older one follows. */
  showLast: boolean
}
