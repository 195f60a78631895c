import { type FakeAnswer, serveCalls } from '@/net/fakeServer'
import { RirIviStore } from './RirIviStore'

const site = (siteId: number) => ({ siteId, siteName: `站${siteId}` })

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
})

/** The numbers of the sites that both lists hold after an answer, when each held site 1 before it. */
test.each<[string, FakeAnswer, websites: number[], guarantees: number[], ok: boolean]>([
  ['some', { data: [site(2), site(3)] }, [2, 3], [2, 3], true],
  ['none', { data: [] }, [], [], false],
  ['no answer', 'down', [], [1], false],
  ['an answer without a list', { data: 'nonsense' }, [], [1], false],
])('%s: websites go with a call that failed, guarantees outlast it', async (_, answer, websites, guarantees, ok) => {
  serveCalls(() => answer)
  const store = new RirIviStore()
  store.setWebsiteList([site(1)])
  store.setGuaranteeList([site(1)])
  const heard: unknown[] = []
  await store.requestWebsiteList((found) => heard.push(found))
  await store.requestGuaranteeList((found, sites) => heard.push([found, sites.length]))
  expect(store.websiteList.map(({ siteId }) => siteId)).toEqual(websites)
  expect(store.guaranteeList.map(({ siteId }) => siteId)).toEqual(guarantees)
  expect(heard).toEqual([ok, [ok, ok ? 2 : 0]])
})

test("the treasure forum is the last one of the last group, and its posts are asked for by the flag's name", async () => {
  const store = new RirIviStore()
  serveCalls(() => ({ data: [{ forumList: [{ forumId: 'a' }, { forumId: 'b' }] }, { forumList: [{ forumId: 'c' }] }] }))
  await store.requestForumList()
  const calls = serveCalls(() => ({ success: true, data: { list: [{ postId: '7' }] } }))
  expect(await store.bbsForumPostList(1, 10, 2, 'isHot')).toEqual([{ postId: '7' }])
  await store.bbsForumPostList(2, 10, 2, ' ')
  expect(calls.map(({ body }) => JSON.parse(body!))).toEqual([
    { page: 1, size: 10, forumId: 'c', gameType: 2, isHot: 'y' },
    { page: 2, size: 10, forumId: 'c', gameType: 2 },
  ])
})
