import { post } from '@/net/client'
import { readRanking, readRankingAhead } from './readRanking'

jest.mock('@/net/client', () => ({ post: jest.fn() }))
const answer = jest.mocked(post)

const asked = () => answer.mock.calls.map(([address]) => address.split('/').slice(-2).join('/'))

beforeEach(() => {
  answer.mockReset()
  answer.mockImplementation((address) => Promise.resolve({ data: [{ userId: address, nickname: '红波一姐' }] }) as never)
})

test('a finger that comes down asks for the ranking that opens, once', async () => {
  readRankingAhead('/fans/all')
  expect(await readRanking('/fans/all')).toMatchObject([{ nickname: '红波一姐' }])
  expect(asked()).toEqual(['fans/all'])
  await readRanking('/fans/all')
  expect(asked()).toEqual(['fans/all', 'fans/all'])
})

test('a ranking takes neither the answer for another nor one that is old', async () => {
  readRankingAhead('/fans/all')
  await readRanking('/heat/all')
  readRankingAhead('/fans/all')
  const later = performance.now() + 60_000
  jest.spyOn(performance, 'now').mockReturnValue(later)
  await readRanking('/fans/all')
  expect(asked()).toEqual(['fans/all', 'heat/all', 'fans/all', 'fans/all'])
})

test('an answer that fails ahead fails where the ranking opens', async () => {
  answer.mockRejectedValue(new Error('网络连接失败') as never)
  readRankingAhead('/fans/all')
  await expect(readRanking('/fans/all')).rejects.toThrow('网络连接失败')
})
