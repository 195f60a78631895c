import { fitIntroduction } from './fitIntroduction'

const long = 'x'.repeat(99)

it.each([
  ['five lines stay, a sixth does not begin', '1\n2\n3\n4\n5\n', '1\n2\n3\n4\n5'],
  ['a paste loses what is too much', `1\n2\n3\n4\n5\n6\n7`, '1\n2\n3\n4\n5'],
  ['a hundred characters stay', `${long}yz`, `${long}y`],
  ['half an emoji is none', `${long}😀`, long],
  ['a whole one at the end stays', `${long.slice(1)}😀`, `${long.slice(1)}😀`],
])('%s', (_, typed, kept) => expect(fitIntroduction(typed)).toBe(kept))
