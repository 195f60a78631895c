import { RowRange } from './RowRange'

const ROW = 100
const screen = 800
const rows = (from: number, to: number) => Array.from({ length: to - from }, (_, index) => `row ${from + index}`)

/** A list of rows of one height, and a reader `offset` points above its end. */
function follow(range: RowRange, offset: number, frames = 100): void {
  for (let frame = 0; frame < frames; frame++) {
    const below = offset - range.heightOf(range.end, range.keys.length)
    const above = (range.end - range.first) * ROW - screen - below
    range.shrink({ above, below, screen })
    if (!range.grow({ above, below, screen }, 0)) return
  }
  throw new Error('It never ends')
}

const drawn = (range: RowRange) => range.keys.slice(range.first, range.end)

function open(count = 1000): RowRange {
  const range = new RowRange()
  range.learn(new Map([['row 0', ROW]]))
  range.setKeys(rows(0, count), true)
  follow(range, 0)
  return range
}

test('draws the end first, and only what the reader may see soon', () => {
  const range = open()
  expect(drawn(range).at(-1)).toBe('row 999')
  expect(drawn(range).length).toBeGreaterThanOrEqual(16)
  expect(drawn(range).length).toBeLessThan(40)
})

test('finds the reader wherever he has gone, and lets go of the rest', () => {
  const range = open()
  for (const offset of [30_000, 99_200, 45_000, 0]) {
    follow(range, offset)
    // The visible rows, counted from the end.
    const [lowest, highest] = [999 - Math.ceil(offset / ROW), 1000 - Math.floor((offset + screen) / ROW)]
    expect(drawn(range)).toContain(`row ${Math.max(0, highest)}`)
    expect(drawn(range)).toContain(`row ${Math.max(0, lowest)}`)
    expect(drawn(range).length).toBeLessThan(60)
  }
})

test('who is carried beyond the oldest row finds it there, also when older ones come', () => {
  const range = open()
  follow(range, 103_000)
  expect(drawn(range)).toContain('row 0')
  range.setKeys([...rows(-30, 0), ...rows(0, 1000)], false)
  expect(drawn(range)).toContain('row 0')
})

test('new rows are drawn for who follows them, and leave alone who reads further up', () => {
  const range = open()
  range.setKeys(rows(0, 1001), true)
  expect(drawn(range).at(-1)).toBe('row 1000')

  follow(range, 10_000)
  const before = drawn(range)
  range.setKeys(rows(0, 1100), false)
  expect(drawn(range)).toEqual(before)

  follow(range, 0)
  range.setKeys(rows(0, 3000), true)
  follow(range, 0)
  expect(drawn(range).at(-1)).toBe('row 2999')
  expect(drawn(range).length).toBeLessThan(40)
})

test('older rows, also behind a day line that stays the first, leave the drawn ones alone', () => {
  const range = new RowRange()
  range.setKeys(['day', ...rows(100, 110)], true)
  follow(range, 0)
  expect(drawn(range)).toHaveLength(11)
  range.setKeys(['day', ...rows(0, 110)], false)
  expect(drawn(range)).toEqual(rows(100, 110))
  follow(range, 0)
  expect(drawn(range).at(-1)).toBe('row 109')
  expect(drawn(range).length).toBeLessThan(40)
})

test('another list begins at its end', () => {
  const range = open()
  range.setKeys(['a', 'b'], false)
  follow(range, 0)
  expect(drawn(range)).toEqual(['a', 'b'])
})
