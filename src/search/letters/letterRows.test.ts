import { issueCountOf, letterInView, letterRowsOf } from './letterRows'

const papers = (count: number) => Array.from({ length: count }, (_, i) => ({ newspaperCode: `n${i}` }))
const { blocks, letters, height } = letterRowsOf([
  { title: '#', data: [] },
  { title: 'B', data: papers(5) },
  { title: 'V', data: [] },
  { title: 'A', data: papers(2) },
])

test('rows stand where their heights put them', () => {
  expect([...letters]).toEqual([
    ['A', 0],
    ['B', 134],
    ['V', 412],
    ['#', 450],
  ])
  expect(blocks.map(({ rows, top, bottom }) => [rows.length, top, bottom])).toEqual([
    [4, 0, 172],
    [4, 172, 364],
    [3, 364, 488],
  ])
  expect(height).toBe(488)
})

test('the letter that counts is the first that shows by half', () => {
  expect([0, 19, 20, 160].map((offset) => letterInView(letters, offset, 300))).toEqual(['A', 'A', 'B', 'V'])
  expect(letterInView(letters, 30, 80)).toBeUndefined()
})

test('an issue counts by its last three digits', () => {
  expect([undefined, 7, '2026045', '12', 'x'].map(issueCountOf)).toEqual([0, 7, 45, 12, 0])
})
