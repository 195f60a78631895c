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
  private readonly used = new Map<string, number>()
  private sentences = 0

  constructor(texts: string[] = []) {
    texts.forEach((text) => this.add(text))
  }

  add(text: string, template = text): void {
    for (const sentence of sentencesOf(text)) this.said.set(sentence, ++this.sentences)
    this.used.set(template, this.sentences)
  }

  /** How many sentences ago the template had its turn. */
  restOf(template: string): number {
    return this.sentences - (this.used.get(template) ?? -Infinity)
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

/** Those that a text holds: whoever answers it speaks of nothing else. */
export const wordsIn = (text: string, words: Words): Words =>
  Object.fromEntries(Object.entries(words).filter(([, word]) => word && text.includes(word)))

/** One of the sentences that hold, one that hasn't been used for long. Templates take turns, since many words give one many forms. */
export function say(templates: readonly string[], words: Words, { pick }: Dice, memory: Memory): string {
  let best = { text: '', template: '', age: -1 }
  // Chance may miss the only sentence that is left.
  for (let i = 0; i < TRIES + templates.length && best.age < LONG_AGO; i++) {
    const template = templates[i - TRIES] ?? pick(templates)
    const rest = (memory.restOf(template) * LONG_AGO) / templates.length
    const text = rest > best.age ? fill(template, words) : undefined
    if (text === undefined) continue
    const age = Math.min(memory.ageOf(text), rest)
    if (age > best.age) best = { text, template, age }
  }
  memory.add(best.text, best.template)
  return best.text
}
