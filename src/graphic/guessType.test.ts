import { guessType } from './guessType'

test.each<[text: string, guess: object]>([
  ['杀肖-杀一肖', { predictionTypeName: '杀肖', playTypeSubName: '杀一肖' }],
  ['杀肖', { playTypeName: '杀肖', playTypeSubName: null }],
  ['', {}],
])('describes the type of a guess as "%s"', (text, guess) => expect(guessType(guess)).toBe(text))
