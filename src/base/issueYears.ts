import type { IssueListYear } from './records'
import { recordsOf } from './recordsOf'
import { textOf } from './texts'

/** The years of a lottery with their issues, as the services send them; a year without any has an empty list. */
export const issueYearsOf = (data: unknown): IssueListYear[] =>
  recordsOf<IssueListYear>(data, 'year').map((entry) => ({
    ...entry,
    issues: recordsOf<IssueListYear['issues'][number]>(entry.issues, 'issue').map((listed) => ({
      ...listed,
      issueShort: listed.issueShort || textOf(listed.issue).slice(4),
    })),
  }))
