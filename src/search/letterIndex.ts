import type { Count } from '@/base/records'
import { isRecord, recordsOf } from '@/base/recordsOf'

/** One newspaper of the index, with its newest issue of the year. */
export type NewspaperIndexItem = {
  issueId?: string
  newspaperCode?: string
  id?: string
  newspaperName?: string
  seriesName?: string
  title?: string
  content?: string
  /** Begins with the year. */
  issue?: Count
  /** False when a newer issue should have come. */
  latestIssue?: boolean
}

/** A record whose one member is named after a letter and holds the newspapers under it. */
export type LetterGroup = Record<string, NewspaperIndexItem[]>

/** Groups of newspapers, or the record that some services wrap them in. */
export type NewspaperIndex = LetterGroup[] | object

export type NewspaperLetterSection = { title: string; data: NewspaperIndexItem[] }

/** No Chinese sound begins with the letters left out. "#" gathers all newspapers that wait for their newest issue. */
export const FIXED_ALPHABET_ORDER = [...'ABCDEFGHJKLMNPQRSTWXYZ#']

const REST = '#'
const placeOf = (letter: string): number => FIXED_ALPHABET_ORDER.indexOf(letter) + 1 || Infinity

/** Other names than those of the index come behind all. */
export const compareLetters = (a: string, b: string): number =>
  placeOf(a) === placeOf(b) ? a.localeCompare(b) : placeOf(a) < placeOf(b) ? -1 : 1

/** The same with "#" behind those too. */
export const compareTitles = (a: string, b: string): number => Number(a === REST) - Number(b === REST) || compareLetters(a, b)

/** A copy in the index's order. */
export const sortLetters = (letters: readonly string[]): string[] => [...letters].sort(compareLetters)

const isBehind = (item: unknown): item is NewspaperIndexItem => isRecord(item) && (item as NewspaperIndexItem).latestIssue === false
const nameOf = (group: LetterGroup): string => Object.keys(group)[0] ?? ''

/** In the index's order. Newspapers without their newest issue stand under their letter and under "#". */
function sortGroups(answer: unknown[]): LetterGroup[] {
  const groups = answer.filter(isRecord) as LetterGroup[]
  const behind = groups.flatMap((group) => Object.values(group).filter(Array.isArray).flat().filter(isBehind))
  const kept = groups.filter((group) => !('?' in group))
  if (behind.length > 0) kept.push({ [REST]: behind })
  return kept.sort((a, b) => compareLetters(nameOf(a), nameOf(b)))
}

/** The index in what the service answers, if there is one. */
export function readIndex(answer: unknown): NewspaperIndex | undefined {
  if (Array.isArray(answer)) return sortGroups(answer)
  if (!isRecord(answer)) return undefined
  const { data, success } = answer as { data?: unknown; success?: unknown }
  if (Array.isArray(data)) return sortGroups(data)
  // A year without newspapers may come as a success without anything.
  if (data === undefined && success === true) return FIXED_ALPHABET_ORDER.map((letter) => ({ [letter]: [] }))
  return Object.values(answer).some(Array.isArray) ? answer : undefined
}

/** Groups come as a list, or as a record that holds the list somewhere. */
function groupsIn(input: unknown): unknown[] {
  if (Array.isArray(input)) return input
  if (!isRecord(input)) return []
  const { data } = input as { data?: unknown }
  return Array.isArray(data) ? data : (Object.values(input).find(Array.isArray) ?? [])
}

/** The sections that the index shows. What stands under "?" belongs to "#", the last one. */
export function processNewspaperData(input: unknown): NewspaperLetterSection[] {
  const groups = groupsIn(input).filter(isRecord)
  const isTitled = Array.isArray(input) && groups[0] !== undefined && 'title' in groups[0]
  const sections = groups.flatMap((group): NewspaperLetterSection[] => {
    const { title, data } = group as NewspaperLetterSection
    const [name, items] = isTitled ? [title, data] : (Object.entries(group)[0] ?? [])
    return name === undefined ? [] : [{ title: String(name), data: recordsOf(items, 'newspaperName', 'issue') }]
  })
  const isRest = ({ title }: NewspaperLetterSection) => title === REST || title === '?'
  const rest = sections.filter(isRest).flatMap(({ data }) => data)
  return [
    ...sections.filter((section) => !isRest(section)).sort((a, b) => compareTitles(a.title, b.title)),
    ...(rest.length > 0 ? [{ title: REST, data: rest }] : []),
  ]
}

/** The letters by which the sections can be reached. */
export const generateLettersFromData = (sections?: readonly NewspaperLetterSection[] | null): string[] =>
  FIXED_ALPHABET_ORDER.filter((letter) => sections?.some(({ title }) => title === letter))

/** Only the newspapers that speak of a text, blanks included; all of them for a blank one. */
export function filterSections(sections: NewspaperLetterSection[], text: string): NewspaperLetterSection[] {
  if (text.trim() === '') return sections
  const needle = text.toLowerCase()
  const speaksOfIt = ({ newspaperName, title, content, seriesName }: NewspaperIndexItem) =>
    [newspaperName, title, content, seriesName].some((words) => typeof words === 'string' && words.toLowerCase().includes(needle))
  return sections.map(({ title, data }) => ({ title, data: data.filter(speaksOfIt) })).filter(({ data }) => data.length > 0)
}
