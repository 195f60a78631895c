import type { Dice } from './dice.ts'

/** What may stand for "{名}" in a sentence. */
export type Words = Record<string, string | undefined>

const TRIES = 40
const LONG_AGO = 10_000

export const sentencesOf = (text: string): string[] =>
  text
    .replace(/<\/?(span|b)\b[^>]*>/g, '')
    .replace(/<[^>]*>|&nbsp;/g, '\n')
    .split(/[。！？\n]/)
    .map((sentence) => sentence.trim())
    .filter((sentence) => sentence.length > 3)

/** Remembers what has been said lately, so that a page doesn't say it twice. */
export class Memory {
  private readonly said = new Map<string, number>()
  private sentences = 0

  constructor(texts: string[] = []) {
    texts.forEach((text) => this.add(text))
  }

  add(text: string): void {
    for (const sentence of sentencesOf(text)) this.said.set(sentence, ++this.sentences)
  }

  /** How many sentences ago any of this was said. */
  ageOf(text: string): number {
    return Math.min(...sentencesOf(text).map((sentence) => this.sentences - (this.said.get(sentence) ?? -Infinity)))
  }
}

/** Nothing when the sentence speaks of something that isn't so. */
export function fill(template: string, words: Words): string | undefined {
  let isTrue = true
  const text = template.replace(/\{(\S+?)\}/g, (_, name: string) => {
    isTrue &&= words[name] !== undefined
    return words[name] ?? ''
  })
  return isTrue ? text : undefined
}

/** One of the sentences that hold, one that hasn't been used for long. */
export function say(templates: readonly string[], words: Words, { pick }: Dice, memory: Memory): string {
  let best = { text: '', age: -1 }
  // Chance may miss the only sentence that is left.
  for (let i = 0; i < TRIES + templates.length && best.age < LONG_AGO; i++) {
    const text = fill(templates[i - TRIES] ?? pick(templates), words)
    const age = text === undefined ? -1 : memory.ageOf(text)
    if (text !== undefined && age > best.age) best = { text, age }
  }
  memory.add(best.text)
  return best.text
}
