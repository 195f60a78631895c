import type { RoomPresence } from '@/room/RoomPresence'
import { trySend } from '@/room/trySend'
import { Microphone } from './Microphone'

jest.mock('@/room/trySend', () => ({ trySend: jest.fn() }))

const presence = { requestCount: 0, refresh: async () => {} } as RoomPresence
const requests = () => jest.mocked(trySend).mock.calls.map(([name]) => name)
const settle = () => new Promise(setImmediate)

beforeEach(() => jest.mocked(trySend).mockReset().mockResolvedValue(false))

test('after a reconnection, repeats the last request to close the microphone, even if an earlier one has failed later', async () => {
  const microphone = new Microphone('r', presence)
  let fail = () => {}
  jest.mocked(trySend).mockReturnValueOnce(new Promise((resolve) => (fail = () => resolve(false))))
  void microphone.leaveSeat()
  await microphone.close()
  fail()
  await settle()
  microphone.onReconnected()
  expect(requests()).toEqual(['roomDownSpeakRequest', 'roomCloseSpeakRequest', 'roomCloseSpeakRequest'])
})

test('repeats a failed request to close the microphone if there was a reconnection while closing the room failed', async () => {
  const microphone = new Microphone('r', presence)
  await microphone.close()
  await microphone.closeWhile(async () => {
    microphone.onReconnected()
    return false
  })
  expect(requests()).toEqual(['roomCloseSpeakRequest', 'roomCloseSpeakRequest'])
})
