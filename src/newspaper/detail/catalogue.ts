import { issueYearsOf } from '@/base/issueYears'
import type { IssueListYear, NewspaperIssue } from '@/newspaper/types'

const REACH = 10

/** The issue numbers on both sides of an issue. */
export function neighbourIssues(issue: unknown): string[] {
  const number = Math.trunc(Number(issue))
  return Array.from({ length: 2 * REACH + 1 }, (_, i) => number - REACH + i)
    .filter((neighbour) => neighbour > 0 && neighbour !== number)
    .map(String)
}

/**
 * The lottery's issues up to the year of this one, newest first, without the neighbours with which the
 * newspaper did not appear.
 */
export function publishedIssues(catalogue: unknown, { year, issue }: NewspaperIssue, published: unknown): IssueListYear[] {
  const there = Array.isArray(published) ? published.map(String) : []
  const missing = neighbourIssues(issue).filter((neighbour) => !there.includes(neighbour))
  return issueYearsOf(catalogue)
    .filter((entry) => Number(entry.year) <= Number(year))
    .sort((a, b) => Number(b.year) - Number(a.year))
    .map((entry) =>
      Number(entry.year) === Number(year)
        ? { ...entry, issues: entry.issues.filter((each) => !missing.includes(String(each.issue))) }
        : entry,
    )
    .filter((entry) => entry.issues.length > 0)
}
