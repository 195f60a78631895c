const isText = (value: unknown): value is string => typeof value === 'string'

/** Gives the record or list that a text holds, also when it was written as text more than once. Everything else stays as it is. */
export function deepParseJSON(value: unknown): unknown {
  let inner = value
  try {
    while (isText(inner)) inner = JSON.parse(inner)
  } catch {
    return value
  }
  return typeof inner === 'object' && inner !== null ? inner : value
}
