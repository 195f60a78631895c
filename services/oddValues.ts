import { FileAnswer } from './router.ts'

const odd: readonly unknown[] = [null, {}, [], 7, '长'.repeat(5000)]

type Place = { holder: Record<string, unknown>; key: string }

/** Every value below the answer's own members, under its name; the entries of a list go by the list's. */
function collect(value: unknown, name: string, places: Map<string, Place[]>): void {
  if (typeof value !== 'object' || value === null) return
  const holder = value as Record<string, unknown>
  for (const key of Object.keys(holder)) {
    const ownName = Array.isArray(value) ? `${name}[]` : key
    const namesakes = places.get(ownName)
    if (namesakes) namesakes.push({ holder, key })
    else places.set(ownName, [{ holder, key }])
    collect(holder[key], ownName, places)
  }
}

/**
 * A true answer in which one field is not what it should be: in every record that has it another value of
 * the wrong kind. `turn` chooses the field.
 */
export function makeOdd(answer: unknown, turn: number): unknown {
  if (answer instanceof FileAnswer) return answer
  const changed: unknown = structuredClone(answer)
  const places = new Map<string, Place[]>()
  collect(changed, '', places)
  const fields = [...places.values()]
  const chosen = fields[turn % fields.length] ?? []
  chosen.forEach(({ holder, key }, index) => {
    holder[key] = odd[(index + Math.floor(turn / fields.length)) % odd.length]
  })
  return changed
}
