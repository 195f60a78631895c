import { FileAnswer } from '../base/router.ts'

/**
 * Most often the field is left out. Their number shares no divisor with `ODD_TURNS`: else a field that comes
 * once would never meet some of them.
 */
const odd: readonly unknown[] = [null, {}, undefined, [], 7, undefined, '长'.repeat(5000)]

/** After so many turns each field has been wrong once, and after `ODD_VALUES` times as many in every way. */
export const ODD_TURNS = 4
export const ODD_VALUES = odd.length

/** What holds the records of an answer. Without it there would be nothing to look at. */
const wrappers = ['data', 'list']

type Place = { holder: Record<string, unknown>; key: string }

/** Every value of an answer, under its name; the entries of a list go by the list's. */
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
 * A true answer in which some fields are not what they should be: in every record that has them another
 * value of the wrong kind. `turn` chooses fields and values.
 */
export function makeOdd(answer: unknown, turn: number): unknown {
  if (answer instanceof FileAnswer) return answer
  const changed: unknown = structuredClone(answer)
  const places = new Map<string, Place[]>()
  collect(changed, '', places)
  let position = turn
  for (const [name, namesakes] of places) {
    if (wrappers.includes(name) || position++ % ODD_TURNS !== 0) continue
    // Of a list's entries every other one stays.
    const isEntry = name.endsWith('[]') && namesakes.length > 1
    namesakes.forEach(({ holder, key }, index) => {
      if (!isEntry || index % 2 === 1) holder[key] = odd[(position + Math.floor(turn / ODD_TURNS) + index) % odd.length]
    })
  }
  return changed
}
