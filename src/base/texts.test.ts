import { formatLastThree, isEmptyObject, isEmptyStr } from './texts'

test.each([null, undefined, false, 0, NaN, '', '  ', '\u3000\n', '\u0085'])('%p is empty', (value) => {
  expect(isEmptyStr(value)).toBe(true)
})
test.each(['0', [], {}, ' a ', 1])('%p is not empty', (value) => {
  expect(isEmptyStr(value)).toBe(false)
})

test('an object is empty without entries', () => {
  expect([null, {}, [], { a: undefined }, [0]].map(isEmptyObject)).toEqual([true, true, true, false, false])
})

test.each([
  [7, '007'],
  [' 2025125 ', '125'],
  ['', ''],
  [[], ''],
])('issue %p is shown as "%s"', (issue, shown) => {
  expect(formatLastThree(issue)).toBe(shown)
})
