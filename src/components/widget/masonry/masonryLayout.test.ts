import { MasonryLayout } from './masonryLayout'

const keys = Array.from({ length: 100 }, (_, index) => String(index))

/** A list whose even cards are 200 points high and whose odd ones 300, drawn down to an offset. */
function scrolledTo(offset: number) {
  const heights = new Map(keys.map((key) => [key, Number(key) % 2 ? 300 : 200]))
  const layout = new MasonryLayout()
  const look = (isUnseen = false, start = 0) => {
    while (layout.drawNearest()) layout.measure(start, (key) => heights.get(key), isUnseen)
    layout.measure(start, (key) => heights.get(key), isUnseen)
  }
  layout.setCards(keys, 2)
  for (let top = 0; top <= offset; top += 100) {
    layout.scrollTo({ offset: top, height: 800 })
    layout.follow()
    look()
  }
  const topOf = (key: string) => {
    const { tops, keys, shift } = layout.columns[Number(key) % 2]!
    return shift + tops[keys.indexOf(key)]!
  }
  return { layout, heights, look, topOf }
}

test('card i stands in column i mod 2, however high the others are', () => {
  const { layout, topOf } = scrolledTo(4000)
  expect(layout.columns.map((column) => column.keys.slice(0, 3))).toEqual([
    ['0', '2', '4'],
    ['1', '3', '5'],
  ])
  expect([topOf('20'), topOf('21')]).toEqual([2000, 3000])
})

test('only cards near the visible part are drawn', () => {
  const { layout } = scrolledTo(4000)
  expect(layout.drawn.size).toBeLessThan(40)
  expect(layout.drawn.has('40')).toBe(true)
  expect(layout.drawn.has('2')).toBe(false)
})

test('a card that grows above the visible part moves nothing that shows, and the column returns while the reader scrolls', () => {
  const { layout, heights, look, topOf } = scrolledTo(2000)
  const shown = [topOf('20'), topOf('15')]
  heights.set('18', 260)
  look()
  expect([topOf('20'), topOf('15')]).toEqual(shown)

  for (let offset = 1900; offset >= 0; offset -= 100) {
    layout.scrollTo({ offset, height: 800 })
    layout.follow()
    look()
  }
  expect(layout.columns.every(({ shift }) => shift === 0)).toBe(true)
  expect(topOf('20')).toBe(2060)
})

test.each([
  ['what shows keeps its place', 2000, '20', 2000],
  ['at the top of the list they are seen', 0, '0', 200],
])('cards come in front: %s', (_name, offset, shown, place) => {
  const { layout, heights, look } = scrolledTo(offset)
  for (const key of ['new', 'newer']) heights.set(key, 200)
  layout.setCards(['new', 'newer', ...keys], 2)
  look()
  const { shift, tops, keys: cards } = layout.columns[0]!
  expect(shift + tops[cards.indexOf(shown)]!).toBe(place)
})

test('a card that grows in the visible part pushes those below it', () => {
  const { heights, look, topOf } = scrolledTo(2000)
  heights.set('22', 260)
  look()
  expect([topOf('22'), topOf('24')]).toEqual([2200, 2460])
})

test('what grows above the columns moves them only when it was already seen', () => {
  const { layout, look, topOf } = scrolledTo(2000)
  look(true, 50)
  expect(topOf('20')).toBe(1950)
  look(false, 90)
  expect(topOf('20')).toBe(1950)
  expect(layout.columns[0]!.tops[1]).toBe(200)
})

test('a shorter list, and a list of one column, keep to their cards', () => {
  const { layout } = scrolledTo(4000)
  layout.setCards(keys.slice(0, 3), 2)
  expect(layout.columns.map(({ first, end }) => [first, end])).toEqual([
    [2, 2],
    [1, 1],
  ])
  layout.setCards(['a', 'b'], 1)
  layout.scrollTo({ offset: 0, height: 800 })
  layout.follow()
  expect(layout.drawVisible()).toBe(true)
  expect(layout.drawn).toEqual(new Set(['a', 'b']))
})

test('while a list flies by, cards are drawn first where it will be read again', () => {
  const layout = new MasonryLayout(() => 3)
  layout.setCards(keys, 1)
  layout.scrollTo({ offset: 0, height: 840 })
  layout.follow()
  layout.drawNearest()
  const [first] = layout.drawn
  expect(layout.distanceOf(first!)).toBe(0)
  expect(Number(first)).toBeGreaterThanOrEqual(8)
})

test.each([
  ['down', 1, 16_400],
  ['up', -1, 11_600],
])('a list that flies %s lets go of cards far behind, a few at a time, and nothing moves', (_name, lead, top) => {
  const layout = new MasonryLayout(() => lead)
  layout.setCards(keys, 1)
  for (const offset of [14_000 - 800 * lead, 14_000]) {
    layout.scrollTo({ offset, height: 800 })
    layout.follow()
    while (layout.drawNearest() || layout.drawVisible()) layout.measure(0, () => 280)
  }
  expect(layout.dropPassed()).toBe(false)
  const before = layout.drawn

  layout.scrollTo({ offset: top, height: 800 })
  expect(layout.dropPassed()).toBe(true)
  expect(before.size - layout.drawn.size).toBeLessThanOrEqual(3)
  while (layout.dropPassed());
  const isNear = (key: string) => (Number(key) + 1) * 280 >= top - 1200 && Number(key) * 280 <= top + 800 + 1200
  expect([...layout.drawn].sort()).toEqual([...before].filter(isNear).sort())
  expect(layout.partsOf(layout.columns[0]!).reduce((sum, { height }) => sum + height, 0)).toBe(100 * 280)
})

test('columns that were thrown past end together', () => {
  // By the first cards, one column would be guessed far higher than the other.
  const heightOf = (key: string) => (Number(key) >= 20 ? 300 : Number(key) % 2 ? 150 : 450)
  const layout = new MasonryLayout()
  layout.setCards(keys, 2)
  const rest = () => {
    layout.follow()
    while (layout.drawNearest()) layout.measure(0, heightOf)
  }
  const findEnds = () => layout.columns.map(({ shift, tops }) => shift + tops.at(-1)!)
  layout.scrollTo({ offset: 0, height: 800 })
  rest()
  // The rest runs out on its own, a little at a time.
  for (let left = 1600; left > 0; left -= 100) {
    layout.scrollTo({ offset: Math.max(...findEnds()) - 800 - left, height: 800 })
    rest()
  }
  const [first, second] = findEnds()
  expect(Math.abs(first! - second!)).toBeLessThan(100)
})
