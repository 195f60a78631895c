import { createCardPace, type PaceStep } from './cardPace'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('only the frame that shows a new card is full, and nothing is asked while one is being drawn or none is left', () => {
  const answers: PaceStep[] = ['drawing', 'later', 'done']
  const asked: boolean[] = []
  const pace = createCardPace((isFull) => answers[asked.push(isFull) - 1]!)
  pace.wake()
  jest.advanceTimersByTime(100)
  pace.wake()
  jest.advanceTimersByTime(100)
  expect(asked).toEqual([false])

  pace.next()
  jest.advanceTimersByTime(200)
  expect(asked).toEqual([false, true, false])
})
