const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

export const isRecord = (value: unknown): value is object => isObject(value) && !Array.isArray(value)

/**
 * The services send a list as a list or as a record of its entries; anything else holds none. An entry in
 * which one of `texts` is a record or a list is left out: no screen could show it.
 */
export function recordsOf<T extends object>(data: unknown, ...texts: (keyof T)[]): T[] {
  if (!isObject(data)) return []
  return (Object.values(data).filter(isRecord) as T[]).filter((record) => !texts.some((name) => isObject(record[name])))
}
