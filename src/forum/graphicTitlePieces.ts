import type { ForumPost } from '@/base/records'
import { stripTags } from '@/components/widget/html'
import { cutAt, estimateWidth } from './titleRows'

const AROUND_ISSUE = 30

const widthOfSign = (sign: string): number => (/[a-z]/.test(sign) ? 30 : /[0-9]/.test(sign) ? 21 : 40)

/** Cuts the title of a graphic solution so that each piece fits beside its issue. `width` in design units. */
export function graphicTitlePieces(solution: Partial<ForumPost>, width: number): { issue: string; pieces: string[] } {
  const number = solution.shortIssue || solution.issue
  const issue = number ? `第${number}期` : ''
  const title = stripTags(solution.title || solution.postTitle)
  const room = width - ((issue && estimateWidth(issue, widthOfSign) + AROUND_ISSUE) || 0)

  const pieces: string[] = []
  let rest = title && `${issue} ${title}图解`.trim()
  while (rest) {
    let length = 0
    for (let used = 0; length < rest.length; length++) {
      used += widthOfSign(rest.charAt(length))
      if (used > room) break
    }
    const end = length < rest.length ? cutAt(rest, length) : length
    if (end === 0) break
    pieces.push(rest.slice(0, end))
    rest = rest.slice(end)
  }
  return { issue, pieces }
}
