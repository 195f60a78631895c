type Nothing = '' | 0 | false | null | undefined

/** True for nothing, zero and blank text; false for lists and records, empty ones too. */
export function isEmptyStr(value: unknown): value is Nothing {
  return !value || (typeof value === 'string' && /^[\s\u0085]+$/.test(value))
}

/** True for nothing and for a list or record without entries. */
export function isEmptyObject(value: unknown): value is Nothing | Record<string, never> {
  return !value || Object.keys(value).length === 0
}

/** The way issue numbers are shown: 7 as 007, 2025123 as 123. */
export function formatLastThree(value: unknown): string {
  const text = typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''
  return text && text.padStart(3, '0').slice(-3)
}

/** 7 as 07. */
export const twoDigits = (value: number | string): string => String(value).padStart(2, '0')

/** What a service sends where a text belongs. Ids may come as numbers; anything else is none. */
export const textOf = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? String(value) : '')
