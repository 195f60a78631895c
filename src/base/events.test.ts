import { addEventListener, emitEvent, removeAllListeners } from './events'

afterEach(() => removeAllListeners('leaveRoom'))

test('listeners run at once and in order, twice when added twice, and never for an earlier event', () => {
  const heard: string[] = []
  const first = () => heard.push('first')
  emitEvent('leaveRoom', {})
  const subscription = addEventListener('leaveRoom', first)
  addEventListener('leaveRoom', () => heard.push('second'))
  addEventListener('leaveRoom', first)
  emitEvent('leaveRoom', {})
  expect(heard).toEqual(['first', 'second', 'first'])
  subscription.remove()
  emitEvent('leaveRoom', {})
  expect(heard.slice(3)).toEqual(['second', 'first'])
})

test('a listener that another one removes hears no more, and the rest still do', () => {
  const removed = jest.fn()
  const last = jest.fn()
  addEventListener('leaveRoom', () => subscription.remove())
  const subscription = addEventListener('leaveRoom', removed)
  addEventListener('leaveRoom', last)
  emitEvent('leaveRoom', {})
  expect(removed).not.toHaveBeenCalled()
  expect(last).toHaveBeenCalledTimes(1)
})
