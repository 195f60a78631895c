import type { Count } from '@/app/base/records'

export type { IssueListYear, NewspaperIssue } from '@/app/base/records'

/** What the issue bar and the filter sheet tell their host. */
export type IssueChoice = {
  year: Count
  issue: string
  /** The year's list goes on after it. */
  showLast: boolean
}
