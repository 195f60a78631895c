import { renewRows } from './renewRows'

type Row = { id: string; isNew?: boolean }
const held = (ids: string): Row[] => [...ids].map((id) => ({ id }))
const fresh = (ids: string): Row[] => [...ids].map((id) => ({ id, isNew: true }))

/** Capitals are rows as they just came. */
const read = (rows: Row[]) => rows.map(({ id, isNew }) => (isNew ? id.toUpperCase() : id)).join('')

test.each([
  ['nothing happened', 'abcdef', 'abc', {}, 'ABCdef'],
  ['one came and one went', 'abcdef', 'xac', {}, 'XACdef'],
  ['an old one came to the top', 'abcdef', 'eab', {}, 'EABcdf'],
  ['new ones alone begin the list anew', 'abcdef', 'xyz', {}, 'XYZ'],
  ['the last row of a list of one page went', 'abc', 'ab', { isEnd: true }, 'AB'],
  ['everything went', 'abc', '', { isEnd: true }, ''],
  ['a later page overlaps with what is held', 'abcd', 'def', { from: 4 }, 'abcDEF'],
  ['the last page comes again, one went and one is new', 'abcdef', 'dfg', { from: 3 }, 'abcDFG'],
  ['the last page comes again after news on top', 'xabcdef', 'cde', { from: 3 }, 'xabCDEf'],
  ['the last page ends before a row that was held', 'abcdef', 'de', { from: 3, isEnd: true }, 'abcDE'],
  ['a later page brings a row from far above', 'abcdef', 'ahi', { from: 6 }, 'bcdefAHI'],
])('%s', (_name, before, page, place, after) => {
  expect(read(renewRows(held(before), fresh(page), ({ id }) => id, place))).toBe(after)
})

test('rows without an id all stay', () => {
  expect(renewRows([{}], [{}, {}], () => undefined, { from: 1 })).toHaveLength(3)
})
