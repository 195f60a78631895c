import type { PredictionType } from '@/market/types'
import { picksError } from './entry/picks'
import { formatIssue, yearOf } from './issues'
import { getRecommendedPlayTypes } from './sixKing/SubTypeRow'
import { chartOf } from './statistics/chartOf'

const type = (predictionTypeName: string, more: Partial<PredictionType> = {}): PredictionType => ({
  predictionTypeName,
  playTypeCode: predictionTypeName,
  ...more,
})

test.each([
  [[], undefined, '请选择发布内容'],
  [['A'], type('x', { minCount: 2, maxCount: 3 }), '最多选择3个,最少选择2个'],
  [['A'], type('x', { minCount: 0, maxCount: 0 }), ''],
  [['A', 'B'], type('x', { minCount: 0, maxCount: 0 }), '最多选择1个,最少选择1个'],
])('checks the number of picks: %j', (picks, playType, error) => {
  expect(picksError(picks, playType)).toBe(error)
})

test('takes the year from a full issue, otherwise the given one', () => {
  expect(yearOf('2025365', 2026)).toBe('2025')
  expect(yearOf('365', 2025)).toBe('2025')
  // The issue of a lottery with more than 999 draws in a year. Its four digits are not a year.
  expect(yearOf('4123', 2026)).toBe('2026')
  expect([formatIssue('2025123'), formatIssue(7), formatIssue()]).toEqual(['123', '7', ''])
})

test('the row of subtypes has the play type itself and the recommended subtypes, at most five in all', () => {
  const children = [...'abcdef'].map((name) => type(name, { isRecommend: name === 'b' ? 'n' : 'y' }))
  const names = getRecommendedPlayTypes(type('特肖', { children })).map(({ predictionTypeName }) => predictionTypeName)
  expect(names).toEqual(['默认', 'a', 'c', 'd', 'e'])
})

test('a malformed count has no bar, and a chart of many values is wider than the screen', () => {
  const picks = Array.from({ length: 20 }, (_, i) => ({ value: String(i), userCount: i === 0 ? 'x' : '12' }))
  const [series] = chartOf(picks).option.series
  expect(series!.data.slice(0, 2).map(({ value }) => value)).toEqual([null, 12])
  expect(chartOf(picks).width).toBeGreaterThan(2 * chartOf([]).width)
})
