import { startServices } from '../shell/startServices.ts'
import { guestsOf } from '../shell/testRooms.ts'

test('people come into a new room, an invited friend first, and answer whoever speaks', async () => {
  const services = await startServices({ clock: '2025-07-15T20:00:00+08:00', talkEvery: 15 })
  const { member, room, business, listen } = guestsOf(services)
  const host = await member()
  const { data: roomId } = await room(host, '/voice/room/create', { type: 'CHAT', title: '新房间', note: '' })
  const friends = (await business(host, '/relationship/list', { page: 1, size: 3, direct: '1', relationFlag: '2' })).data.list
  await room(host, '/voice/room/join', { roomId })
  await business(host, '/chat/invite', { roomId, invitedUserIds: [friends[2].targetUserId] })
  const ear = await listen(host)

  const [first] = await ear.has(3000, 4)
  expect(first?.body.userId).toBe(friends[2].targetUserId)
  ear.send({ roomId, msg: '欢迎大家' })
  await ear.has(3011, 60)
  const said = ear.frames.filter(({ code }) => code === 3011)
  const own = said.find(({ body }) => body.userId === host.userId)
  expect(said.some(({ body }) => body.userId !== host.userId && body.replyMsgId === own?.msgId)).toBe(true)
  expect(new Set(said.map(({ body }) => body.type)).size).toBeGreaterThan(3)
  await services.close()
})

test('made-up members, none like another, sit down in a voice room and write there, and leave a seat free', async () => {
  const services = await startServices({ clock: '2025-07-15T20:00:00+08:00', talkEvery: 15 })
  const { member, room, business, listen } = guestsOf(services)
  const host = await member()
  const form = { type: 'VOICE', title: '夜话', gameType: 2, gameSerialNo: 'a6-pg', seriesName: '跑狗' }
  const { data: roomId } = await room(host, '/voice/room/create', form)
  await room(host, '/voice/room/join', { roomId })
  const ear = await listen(host)
  await ear.has(3002, 2)
  const said = await ear.has(3011, 30)
  expect(said.every(({ body }) => body.type === 0)).toBe(true)
  const { upUserList, onlineUserList } = (await room(host, `/voice/room/query/info?roomId=${roomId}`)).data
  expect(upUserList.length).toBeLessThan(4)
  const cards: { avatar: string }[] = (await business(host, '/user/batchList', onlineUserList)).data
  expect(new Set(cards.map(({ avatar }) => parseInt(avatar.slice(7)) % 12)).size).toBe(onlineUserList.length)
  await services.close()
})
