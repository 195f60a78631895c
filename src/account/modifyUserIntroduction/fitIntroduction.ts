export const LONGEST_INTRODUCTION = 100

const LINES = 5

/** Cuts a text to what an introduction can hold. A character made of two code units stays whole or goes whole. */
export const fitIntroduction = (text: string): string =>
  text
    .split('\n')
    .slice(0, LINES)
    .join('\n')
    .slice(0, LONGEST_INTRODUCTION)
    .replace(/[\uD800-\uDBFF]$/, '')
