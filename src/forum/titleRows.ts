import type { ForumPost } from '@/base/records'
import { padStringToThree } from '@/components/widget/formatting'
import { stripTags } from '@/components/widget/html'

export type TitleTag = '参赛帖' | '顶' | '精'

type TitleRows = {
  /** Empty without an issue. */
  issue: string
  first: string
  second: string
  tags: string[]
  hasTagsBelow: boolean
}

/** Widths in design units, as estimated: lists know the height of a title without measuring it. */
const LINE = 710
const AVERAGE_SIGN = 35
const AROUND_ISSUE = 20

const widthOfSign = (sign: string): number => {
  if (/[a-z]/.test(sign)) return 30
  if (/[0-9]/.test(sign)) return 21
  return sign === '(' || sign === ')' ? 25 : 40
}

/** Whether the marks still fit behind a title takes a closer look. */
const ROOM_IN_CARD = 670
const widthAsDrawn = (sign: string): number => (/[a-z0-9()]/.test(sign) ? 22 : 37)
const widthOfChip = (text: string): number => estimateWidth(text, widthAsDrawn) * (26 / 36) + 28

/** A sign beyond the basic ones counts twice. */
export function estimateWidth(text: string, widthOf = widthOfSign): number {
  let width = 0
  for (let i = 0; i < text.length; i++) width += widthOf(text.charAt(i))
  return width
}

/** The last sign that can go to the next line in place of the closing marks behind it. */
const BEFORE_CLOSING_MARKS = /[^》」』】”’)，。、：；！？…,.:;!?][》」』】”’)，。、：；！？…,.:;!?]+$/

/** Never between the halves of an emoji, nor before a closing mark. */
export function cutAt(text: string, length: number): number {
  const earlier = text.slice(0, length + 1).search(BEFORE_CLOSING_MARKS)
  const end = earlier > 0 ? earlier : length
  return /[\uD800-\uDBFF]/.test(text.charAt(end - 1)) ? end - 1 : end
}

/** How many signs a line takes: narrow letters and digits leave room for more. */
function countFitting(text: string, room: number): number {
  const usual = Math.floor(room / AVERAGE_SIGN)
  const share = (text.match(/[A-Za-z0-9]/g)?.length ?? 0) / text.length
  const factor = share === 1 ? 1.5 : share >= 0.8 ? 1.2 : share >= 0.5 ? 1 : 0.8
  return Math.floor(factor * usual)
}

export function tagsOf({ predictFlag, isTop, isSelected }: Pick<Partial<ForumPost>, 'predictFlag' | 'isTop' | 'isSelected'>): TitleTag[] {
  const tags: (TitleTag | false)[] = [predictFlag === 'y' && '参赛帖', isTop === 'y' && '顶', isSelected === 'y' && '精']
  return tags.filter((tag) => tag !== false)
}

/** A post's title on one or two lines, with its lottery behind the marks where one is named; null without a title. */
export function titleRowsOf(post: Partial<ForumPost>, lottery?: string): TitleRows | null {
  const number = post.shortIssue || post.issue
  const issue = number ? `第${padStringToThree(number)}期` : ''
  const title = stripTags(post.title || post.postTitle)
  if (!title) return null
  const text = (post.postType === 'g' ? `${issue}${title}图解` : title).replace(/\s/g, '').replaceAll('（', '(').replaceAll('）', ')')
  const tags = [...tagsOf(post), ...(lottery ? [lottery] : [])]

  const beforeTitle = issue ? estimateWidth(issue) + AROUND_ISSUE : 0
  const width = estimateWidth(text)
  if (width > LINE - beforeTitle) {
    const length = cutAt(text, countFitting(text, LINE - beforeTitle))
    return { issue, first: text.slice(0, length), second: text.slice(length), tags, hasTagsBelow: tags.length > 0 }
  }
  const chips = issue ? [issue, ...tags] : tags
  const isOneLine = chips.reduce((sum, chip) => sum + widthOfChip(chip), estimateWidth(text, widthAsDrawn)) <= ROOM_IN_CARD
  return { issue, first: text, second: '', tags, hasTagsBelow: tags.length > 0 && !isOneLine }
}
