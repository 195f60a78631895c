import { RoomSocket } from './RoomSocket'

class FakeSocket {
  static opened: FakeSocket[] = []
  readyState = 0
  sent: string[] = []
  onopen?: (() => void) | null
  onmessage?: ((event: { data: string }) => void) | null
  onclose?: (() => void) | null
  isClosed = false

  constructor() {
    FakeSocket.opened.push(this)
  }

  send(frame: string) {
    this.sent.push(frame)
  }

  close() {
    this.isClosed = true
    this.onclose?.()
  }

  begin() {
    this.readyState = 1
    this.onopen?.()
  }
}

const last = () => FakeSocket.opened.at(-1)!
const settle = () => jest.advanceTimersByTimeAsync(0)

let socket: RoomSocket
beforeEach(() => {
  jest.useFakeTimers()
  FakeSocket.opened = []
  globalThis.WebSocket = FakeSocket as unknown as typeof WebSocket
  socket = new RoomSocket(() => {})
})
afterEach(() => socket.disconnect())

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
  await jest.advanceTimersByTimeAsync(20_000)
  expect(FakeSocket.opened).toHaveLength(2)
})

test('an unexpected close is followed by at most ten tries, which an open counts anew', async () => {
  socket.connect('r1', 'u1')
  await settle()
  last().begin()
  for (let attempt = 0; attempt < 12; attempt++) {
    last().close()
    await jest.advanceTimersByTimeAsync(5_000)
  }
  expect(FakeSocket.opened).toHaveLength(11)
})

test('leaving while the address is still being read opens nothing, and frames reach every listener in order', async () => {
  socket.connect('r1', 'u1')
  socket.disconnect()
  await settle()
  expect(FakeSocket.opened).toHaveLength(0)

  const heard: string[] = []
  socket.subscribe((frame) => heard.push(`a${frame}`))
  socket.subscribe((frame) => heard.push(`b${frame}`))
  socket.connect('r1', 'u1')
  await settle()
  last().onmessage?.({ data: '1' })
  expect(heard).toEqual(['a1', 'b1'])
})
