import { addEventListener, emitEvent, EVENTS, removeAllListeners } from './events'

afterEach(() => removeAllListeners(EVENTS.leaveRoom))

test('listeners run at once and in order, twice when added twice, and never for an earlier event', () => {
  const heard: string[] = []
  const first = () => heard.push('first')
  emitEvent(EVENTS.leaveRoom, {})
  const subscription = addEventListener(EVENTS.leaveRoom, first)
  addEventListener(EVENTS.leaveRoom, () => heard.push('second'))
  addEventListener(EVENTS.leaveRoom, first)
  emitEvent(EVENTS.leaveRoom, {})
  expect(heard).toEqual(['first', 'second', 'first'])
  subscription.remove()
  emitEvent(EVENTS.leaveRoom, {})
  expect(heard.slice(3)).toEqual(['second', 'first'])
})

test('a listener that another one removes hears no more, and the rest still do', () => {
  const removed = jest.fn()
  const last = jest.fn()
  addEventListener(EVENTS.leaveRoom, () => subscription.remove())
  const subscription = addEventListener(EVENTS.leaveRoom, removed)
  addEventListener(EVENTS.leaveRoom, last)
  emitEvent(EVENTS.leaveRoom, {})
  expect(removed).not.toHaveBeenCalled()
  expect(last).toHaveBeenCalledTimes(1)
})
