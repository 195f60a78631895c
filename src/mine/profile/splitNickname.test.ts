import { splitNickname } from './splitNickname'

test.each([
  ['a'.repeat(26), ['a'.repeat(24), 'aa']],
  ['abcd彩', ['abcd彩']],
  ['abcde' + '彩'.repeat(5), ['abcde' + '彩'.repeat(5)]],
  ['彩'.repeat(13), ['彩'.repeat(12), '彩']],
  ['', ['']],
  ['彩'.repeat(11) + '🎯赢', ['彩'.repeat(11), '🎯赢']],
])('divides "%s" into the lines that it needs', (nickname, lines) => expect(splitNickname(nickname)).toEqual(lines))
