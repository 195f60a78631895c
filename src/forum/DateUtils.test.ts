import { DateUtils } from './DateUtils'

const evening = new Date(2025, 2, 1, 21, 30).getTime()

test.each([
  ['timestampToDate', evening, '2025-03-01'],
  ['timestampToDate', `${evening}`, '2025-03-01'],
  ['timestampToDate', '2025-03-09 21:30:00', '2025-03-09'],
  ['timestampToDate', 'abc', ''],
  ['timestampToDateTime', evening, '2025-03-01 21:30:00'],
  ['formatToChineseDateTime', evening, '2025年03月01日 21:30'],
  ['formatToChineseDateTime', '2025-03-09 21:30:00', '2025年03月09日 21:30'],
  ['formatToChineseDateTime', 0, ''],
] as const)('%s(%s) is "%s"', (name, value, text) => {
  jest.spyOn(console, 'warn').mockImplementation()
  expect(DateUtils[name](value)).toBe(text)
})
