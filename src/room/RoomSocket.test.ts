import { autorun } from 'mobx'
import { STORED_KEYS, save } from '@/base/storage'
import { noteAnswer } from '@/net/connection'
import { onAppActive } from '@/platform/appState'
import { FakeSocket } from './fakeSocket'
import { RoomSocket } from './RoomSocket'

jest.mock('@/platform/appState')

const { last } = FakeSocket
const comeBack = () => jest.mocked(onAppActive).mock.lastCall![0]()
const settle = () => jest.advanceTimersByTimeAsync(0)

let socket: RoomSocket
beforeEach(() => {
  jest.useFakeTimers()
  FakeSocket.install()
  socket = new RoomSocket()
})
afterEach(() => socket.disconnect())

async function open(roomId = 'r1') {
  socket.connect(roomId, 'u1')
  await settle()
  last().begin()
}

async function loseForGood() {
  for (let attempt = 0; attempt < 12; attempt++) {
    last().close()
    await jest.advanceTimersByTimeAsync(5_000)
  }
}

test('one socket for a room and user; another room replaces it silently', async () => {
  socket.connect('r1', '')
  await settle()
  expect(FakeSocket.opened).toHaveLength(0)

  socket.connect('r1', 'u1')
  socket.connect('r1', 'u1')
  await settle()
  const first = last()
  first.begin()
  expect(first.sent).toEqual(['{"code":1000}'])

  socket.connect('r2', 'u1')
  await settle()
  expect(first.isClosed).toBe(true)
  // The first room's screen closes only now.
  socket.disconnect('r1')
  await jest.advanceTimersByTimeAsync(20_000)
  expect(FakeSocket.opened).toHaveLength(2)
  expect(last().isClosed).toBe(false)
})

test('an unexpected close is followed by at most ten tries, then by one when the services answer or somebody writes', async () => {
  await open()
  await loseForGood()
  expect(FakeSocket.opened).toHaveLength(11)

  noteAnswer()
  await settle()
  expect(FakeSocket.opened).toHaveLength(12)

  await loseForGood()
  const tries = FakeSocket.opened.length
  expect(socket.sendMessage('1')).toBe(false)
  await settle()
  expect(FakeSocket.opened).toHaveLength(tries + 1)
  last().begin()
  expect(socket.sendMessage('2')).toBe(true)
  expect(last().sent).toEqual(['{"code":1000}', '2'])
})

test('leaving while the address is still being read opens nothing, and frames reach every listener in order', async () => {
  socket.connect('r1', 'u1')
  socket.disconnect()
  await settle()
  expect(FakeSocket.opened).toHaveLength(0)

  const heard: string[] = []
  socket.subscribe((frame) => heard.push(`a${frame}`))
  socket.subscribe((frame) => heard.push(`b${frame}`))
  await open()
  last().say('1')
  expect(heard).toEqual(['a1', 'b1'])
})

test('a phone that opens a connection after it was given up closes it then', async () => {
  socket.connect('r1', 'u1')
  await settle()
  socket.disconnect()
  last().isClosed = false
  last().begin()
  expect(last().isClosed).toBe(true)
})

test('the address takes any client id, and observers see the connection come and go', async () => {
  await save(STORED_KEYS.cid, 'a/b?c')
  const seen: boolean[] = []
  const stop = autorun(() => seen.push(socket.isConnected))
  await open()
  expect(last().address).toContain('/a%2Fb%3Fc//C_APP/QMB/')
  last().close()
  stop()
  expect(seen).toEqual([false, true, false])
})

test('a connection that died while the app was away is replaced', async () => {
  comeBack()
  await settle()
  expect(FakeSocket.opened).toHaveLength(0)

  await open()
  comeBack()
  last().say('{"code":1000}')
  await jest.advanceTimersByTimeAsync(20_000)
  expect(FakeSocket.opened).toHaveLength(1)
  comeBack()
  await jest.advanceTimersByTimeAsync(10_000)
  expect(FakeSocket.opened).toHaveLength(2)
})

test('a connection through which nothing comes back is replaced', async () => {
  await open()
  socket.sendMessage('1')
  last().say('1')
  await jest.advanceTimersByTimeAsync(20_000)
  expect(FakeSocket.opened).toHaveLength(1)
  socket.sendMessage('2')
  await jest.advanceTimersByTimeAsync(10_000)
  expect(FakeSocket.opened.map(({ isClosed }) => isClosed)).toEqual([true, false])
})

test('of a hundred frames at once the service never gets more than it takes, and all in their order', async () => {
  await open()
  const frames = Array.from({ length: 100 }, (_, place) => String(place))
  frames.forEach((frame) => socket.sendMessage(frame))
  const sent = () => last().sent.slice(1)
  for (let second = 0; second < 40; second++) {
    expect(sent().length).toBeLessThanOrEqual(30 + 3 * second)
    last().say('')
    await jest.advanceTimersByTimeAsync(1000)
  }
  expect(sent()).toEqual(frames)
})
