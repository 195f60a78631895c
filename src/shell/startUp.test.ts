import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { singletonStore } from '@/app/SingletonStore'
import { userStore } from '@/app/UserStore'
import { save, STORED_KEYS } from '@/base/storage'
import { lotteryStore } from '@/lottery/LotteryStore'
import { ApiRouteManager } from '@/net/ApiRouteManager'
import { noteResponse } from '@/net/connection'
import { serveRequests } from '@/net/fakeServer'
import { startUp } from './startUp'

const requestDomains = jest.spyOn(domainSimpleStore, 'requestDomainList')
const requestProfile = jest.spyOn(userStore, 'requestInfo')
jest.spyOn(lotteryStore, 'requestGameTypeList').mockResolvedValue()

/** Starts the app and waits. Returns after how many seconds it opened and at which seconds it sent the watched request. */
async function start(watched: jest.SpyInstance, seconds: number) {
  const startTime = Date.now()
  const secondsNow = () => Math.round((Date.now() - startTime) / 1000)
  const requestedAt: number[] = []
  const respond = watched.getMockImplementation()
  watched.mockImplementation(() => (requestedAt.push(secondsNow()), respond?.()))
  let openedAt: number | undefined
  void startUp().then(() => (openedAt = secondsNow()))
  await jest.advanceTimersByTimeAsync(seconds * 1000)
  return { openedAt, requestedAt }
}

beforeEach(async () => {
  await save(STORED_KEYS.domainSimple, JSON.stringify({ success: true, data: { manageSiteId: 'm1' } }))
  await save(STORED_KEYS.cid, '1')
  // Everything is loaded, except for the lotteries and the domains.
  ApiRouteManager.getInstance().setRouteData({ biz: [], msecret: [] })
  Object.assign(singletonStore, { ririviForumId: '1', zozozuvForumId: '1', lotteryForumId: '1', forumList: [{}], kvTkSerialList: [{}] })
  Object.assign(domainSimpleStore, { domainList: [], domainChange: { contactType: '1' }, hasDomainDetail: true })
  lotteryStore.choseLotteryType = null
  requestDomains.mockResolvedValue()
  requestProfile.mockResolvedValue(null)
  jest.useFakeTimers()
})
afterEach(() => jest.useRealTimers())

test.each<[string, () => void, number, number[]]>([
  ['after longer and longer pauses', () => (lotteryStore.choseLotteryType = 'a6'), 0, [0, 6, 18, 42, 90, 186]],
  ['at least once a minute while the lotteries are missing', () => {}, 0, [0, 6, 18, 42, 90, 150, 210]],
  ['sooner if a service responds', () => setInterval(noteResponse, 1000), 0, [0, 3, 9, 21, 45, 75, 105, 135, 165, 195, 225]],
  ['although the first requests never end', () => requestDomains.mockReturnValue(new Promise(() => {})), 10, [0, 16, 38, 72, 130, 200]],
])('requests missing data again %s', async (_, prepare, openedAt, requestedAt) => {
  prepare()
  expect(await start(requestDomains, 240)).toEqual({ openedAt, requestedAt })
})

test('does not wait long for the list of hosts', async () => {
  ApiRouteManager.getInstance().routeData = null
  serveRequests(() => new Promise(() => {}))
  expect(await start(requestDomains, 5)).toEqual({ openedAt: 4, requestedAt: [4] })
})

test('requests a missing profile again until it has loaded', async () => {
  domainSimpleStore.domainList = [{ type: 'p', url: 'https://a.example' }]
  userStore.isLogin = true
  setTimeout(() => (userStore.userId = '5'), 15_000)
  expect(await start(requestProfile, 240)).toEqual({ openedAt: 0, requestedAt: [0, 3, 9] })
})

test('a new start replaces the retries of the previous one', async () => {
  await start(requestDomains, 20)
  expect(await start(requestDomains, 30)).toEqual({ openedAt: 0, requestedAt: [0, 6, 18] })
})
