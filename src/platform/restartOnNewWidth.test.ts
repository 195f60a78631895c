import { reloadAppAsync } from 'expo'
import { Dimensions } from 'react-native'
import { onRestart, restartOnNewWidth } from './restartOnNewWidth'

jest.mock('expo', () => ({ reloadAppAsync: jest.fn() }))

test('whoever has taken something of the phone gives it back before the app starts anew on an unfolded one', () => {
  jest.useFakeTimers()
  const [giveBack, removed] = [jest.fn(), jest.fn()]
  restartOnNewWidth()
  onRestart(giveBack)
  onRestart(removed)()
  const resize = (width: number) => Dimensions.set({ window: { ...Dimensions.get('window'), width } })

  const width = Dimensions.get('window').width
  resize(width * 2)
  resize(width)
  jest.advanceTimersByTime(1000)
  expect(giveBack).not.toHaveBeenCalled()
  resize(width * 2)
  jest.advanceTimersByTime(600)
  expect([giveBack, removed, reloadAppAsync].map((call) => jest.mocked(call).mock.calls.length)).toEqual([1, 0, 0])
  jest.advanceTimersByTime(400)
  expect(reloadAppAsync).toHaveBeenCalledTimes(1)
})
