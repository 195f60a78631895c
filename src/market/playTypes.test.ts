import { togglePick } from './playTypes'

test('picks keep their order, and none is added beyond the most', () => {
  const pick = (taps: string) => [...taps].reduce<readonly string[]>((picks, tap) => togglePick(picks, tap, 3), []).join('')
  expect(pick('ABCD')).toBe('ABC')
  expect(pick('ABCBD')).toBe('ACD')
})

test('picks end at the limit, and can be taken back there', () => {
  expect(togglePick(['兔', '龙'], '马', 2)).toEqual(['兔', '龙'])
  expect(togglePick(['兔', '龙'], '兔', 2)).toEqual(['龙'])
})
