import { renderHook } from '@testing-library/react-native'
import type { RoomInfo, RoomSetupMemo } from '@/room/RoomInfo'
import { useVoiceSettings } from './useVoiceSettings'

const first = { issueId: '7', newspaperName: '跑狗玄机' }
const memo: RoomSetupMemo = { roomId: '1', issueId: '7', issueId_name: '跑狗玄机', choseNewspaperData: first }
const second = { issueId: '8', newspaperName: '红白喜事' }

test.each<[string, Partial<RoomInfo>, string, unknown]>([
  ['as it was created', { issueId: '7' }, '跑狗玄机', first],
  ['linked to another one since', { issueId: '8', issueDetail: second }, '红白喜事', second],
  ['linked to one that did not come', { issueId: '8' }, '已关联', undefined],
  ['without one by now', { issueId: '' }, '', undefined],
])('a room %s shows its own newspaper, and its picker opens on that', async (_, room, name, linked) => {
  const { result } = await renderHook(() => useVoiceSettings({ roomId: '1', userId: '2', ...room }, memo))
  expect([result.current.newspaper, result.current.chosenNewspaper]).toEqual([name, linked])
})
