export const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null && !Array.isArray(value)

/** The services send a list as a list or as a record of its entries; anything else holds none. */
export function recordsOf<T extends object>(data: unknown): T[] {
  return typeof data === 'object' && data !== null ? (Object.values(data).filter(isRecord) as T[]) : []
}
