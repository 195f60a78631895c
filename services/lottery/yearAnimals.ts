import { dayOf, dayText } from '../base/clock.ts'
import { ballNumbers, numberInfo } from './numberAttributes.ts'

const kept = new Map<string, Map<string, string>>()

/** The zodiac animal of each number. The lunar year begins in January or February, so later days share a table. */
export function yearAnimals(time: number): Map<string, string> {
  const day = dayText(dayOf(time))
  const key = day.slice(5, 7) > '02' ? day.slice(0, 4) : day
  const known = kept.get(key) ?? new Map(numberInfo(ballNumbers, time).map(({ num, shengxiao }) => [num, shengxiao]))
  kept.set(key, known)
  return known
}

export const animalOf = (number: string, time: number): string => yearAnimals(time).get(number) ?? ''

/** Numbers of an animal, two digits each. */
export function numbersOf(animal: string, time: number): string[] {
  const animals = yearAnimals(time)
  return ballNumbers.filter((number) => animals.get(number) === animal)
}
