import { findFreeTop } from './findFreeTop'

const rules = { range: { top: 0, bottom: 300 }, margin: 5, overlap: 1 }
const button = { top: 150, bottom: 200 }

test.each([
  [
    'stays where it covers nothing',
    [
      [0, 100],
      [220, 260],
    ],
    150,
  ],
  ['moves up from a row button that it covers below', [[180, 220]], 125],
  ['moves down from one that it covers above', [[140, 160]], 165],
  ['keeps the distance to one that it does not cover', [[203, 240]], 148],
  [
    'takes the nearest space that is large enough',
    [
      [60, 90],
      [130, 170],
      [210, 300],
    ],
    0 + 5,
  ],
  [
    'stands in the middle of a space that just fits',
    [
      [100, 140],
      [188, 230],
    ],
    139,
  ],
  [
    'treats views that lie over each other as one',
    [
      [120, 260],
      [130, 150],
    ],
    65,
  ],
  ['stays if there is no free space', [[10, 290]], 150],
])('%s', (_case, taken, top) => {
  expect(
    findFreeTop(
      button,
      taken.map(([start = 0, end = 0]) => ({ top: start, bottom: end })),
      rules,
    ),
  ).toBe(top)
})
