import type { GalleryItem } from '@/base/records'

const YEARLY_NUMBERED = 1
const WITHOUT_YEAR = 6

/** Two lotteries need more than the number: one's draws lack the year in front, the other's repeat every year. */
export function isIssueOfNextDraw({ issue, year, gameType }: GalleryItem, nextIssue: string | undefined, yearOfNextDraw: number): boolean {
  if (!nextIssue) return false
  const type = Number(gameType)
  const number = type === WITHOUT_YEAR && year ? String(issue).replace(String(year), '') : String(issue)
  return number === String(nextIssue) && (type !== YEARLY_NUMBERED || Number(year) === yearOfNextDraw)
}
