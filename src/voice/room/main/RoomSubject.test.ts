import { singletonStore } from '@/app/SingletonStore'
import { load, save, STORED_KEYS } from '@/base/storage'
import { lotteryStore } from '@/lottery/LotteryStore'
import { serveCalls, type SentCall } from '@/net/fakeServer'
import type { RoomInfo, RoomSetupMemo } from '@/room/RoomInfo'
import { RoomSubject } from './RoomSubject'

const room: RoomInfo = { roomId: 'r', userId: 'me', gameType: 2, gameSerialNo: 'a6-pg', issueId: 'i1' }
const issue = { issueId: 'i1', gameType: 2, seriesCode: 'a6-gp', seriesName: '挂牌', newspaperName: '澳门挂牌' }

let calls: SentCall[]
let answer: unknown
beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation(() => {})
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  jest.spyOn(lotteryStore, 'chatRoomReflashApis').mockImplementation(() => {})
  jest.spyOn(lotteryStore, 'findGameByType').mockReturnValue({ gameTypeCode: 'a6' } as never)
  answer = { success: true, data: issue }
  calls = serveCalls(() => answer)
})
afterEach(() => jest.restoreAllMocks())

test('asks for the newspaper and the series only when the room is about something else', async () => {
  const subject = new RoomSubject()
  for (let reading = 0; reading < 3; reading++) await subject.read(room, false)
  expect([subject.issue, subject.chosen, calls.length]).toEqual([issue, issue, 1])
  expect(lotteryStore.chatRoomReflashApis).toHaveBeenCalledTimes(1)
  answer = 'down'
  await subject.read({ ...room, issueId: 'i2' }, false)
  expect(subject.issue).toBeUndefined()
  answer = { success: true, data: { ...issue, issueId: 'i2' } }
  await subject.read({ ...room, issueId: 'i2' }, false)
  expect(subject.issue?.issueId).toBe('i2')
  await subject.read({ ...room, issueId: '' }, false)
  expect([subject.issue, await load(STORED_KEYS.saveVChatRommInfo)]).toEqual([undefined, null])
  singletonStore.setKvTkSerialList(['a6-gp', 'a6-pg'].map((seriesCode) => ({ seriesCode, seriesName: '', gameType: '2' })))
  expect(subject.chosen).toMatchObject({ seriesCode: 'a6-pg' })
})

test.each<[string, string, Partial<RoomSetupMemo>]>([
  ['nothing', '', { gameSerialNo_name: '挂牌' }],
  ['what can not be read', '{', { gameSerialNo_name: '挂牌' }],
  ['the same series', JSON.stringify({ roomId: 'r', gameSerialNo: 'a6-pg', gameSerialNo_name: '跑狗' }), { gameSerialNo_name: '跑狗' }],
  ['another series', JSON.stringify({ roomId: 'r', gameSerialNo: 'a6-x', gameSerialNo_name: '玄机' }), { gameSerialNo_name: '挂牌' }],
  ['another room', JSON.stringify({ roomId: 'q', gameSerialNo: 'a6-pg', gameSerialNo_name: '跑狗' }), { gameSerialNo_name: '挂牌' }],
])('the owner keeps what he chose; before, there was %s', async (_name, stored, expected) => {
  await save(STORED_KEYS.saveVChatRommInfo, stored)
  const subject = new RoomSubject()
  await subject.read(room, true)
  expect(subject.memo).toMatchObject({ roomId: 'r', gameSerialNo: 'a6-pg', issueId: 'i1', issueId_name: '澳门挂牌', ...expected })
  expect(JSON.parse((await load(STORED_KEYS.saveVChatRommInfo))!)).toMatchObject(expected)
})
