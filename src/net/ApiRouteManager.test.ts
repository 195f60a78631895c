import { ApiRouteManager, type RouteData } from './ApiRouteManager'
import { serveCalls } from './fakeServer'

const routeData: RouteData = { biz: ['a.example', 'https://b.example/'], msecret: ['https://p.example/', 'https://q.example'] }
let routes: ApiRouteManager

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockImplementation()
  routes = new ApiRouteManager()
})
afterEach(() => jest.useRealTimers())

/** Answers each probe after its own delay; a host without one refuses. */
function serveProbes(delays: Record<string, number>) {
  return serveCalls(({ url }) => {
    const delay = delays[url]
    return delay === undefined ? 404 : new Promise((resolve) => setTimeout(() => resolve({}), delay))
  })
}

async function settled<T>(probing: Promise<T>): Promise<T> {
  await jest.advanceTimersByTimeAsync(10_000)
  return probing
}

test('the first route of each kind is taken without a probe', () => {
  const calls = serveProbes({})
  routes.setRouteData(routeData)
  expect(routes.getSelectedRoutes()).toEqual({ biz: 'https://a.example/biz-client', msecret: 'https://p.example/' })
  expect(calls).toEqual([])
})

const unusable = [{ biz: [], msecret: [] }, {}, { biz: 'a.example', msecret: [null, 5] }, null]

test.each(unusable)('unusable route data %j select nothing', (data) => {
  routes.setRouteData(data as RouteData)
  expect(routes.getSelectedRoutes()).toEqual({ biz: '', msecret: '' })
  expect(routes.hasValidRoutes()).toBe(false)
})

const aProbe = 'https://a.example/biz-client/tk-check'
const bProbe = 'https://b.example/biz-client/tk-check'

test.each([
  ['the fastest wins', { [aProbe]: 200, [bProbe]: 100 }, 'https://b.example/biz-client'],
  ['of equals the first', { [aProbe]: 100, [bProbe]: 100 }, 'https://a.example/biz-client'],
  ['a quick refusal loses', { [bProbe]: 900 }, 'https://b.example/biz-client'],
  ['silence for ten seconds loses', { [aProbe]: 10_500 }, null],
])('business routes: %s', async (_name, delays, expected) => {
  routes.setRouteData(routeData)
  serveProbes(delays)
  await expect(settled(routes.selectFastestBizRoute())).resolves.toBe(expected)
  expect(routes.getSelectedRoutes()).toEqual({ biz: expected ?? 'https://a.example/biz-client', msecret: 'https://p.example/' })
})

test.each([
  [{ 'https://p.example/ping': 1 }, 'https://p.example/'],
  [{ 'https://q.example/tk-check': 1 }, 'https://q.example'],
])('picture routes come back as listed', async (delays, expected) => {
  routes.setRouteData(routeData)
  serveProbes(delays)
  await expect(settled(routes.selectFastestMsecretRoute())).resolves.toBe(expected)
})

test('both kinds together are kept only as a full pair', async () => {
  serveProbes({ [bProbe]: 1 })
  routes.setRouteData({ ...routeData, msecret: [] })
  await expect(settled(routes.retryWithFastestRoute({ testMsecret: false }))).resolves.toBe(false)
  expect(routes.getBizUrl()).toBe('https://a.example/biz-client')

  routes.setRouteData(routeData)
  const pair = { biz: 'https://b.example/biz-client', msecret: 'https://p.example/' }
  await expect(settled(routes.selectFastestRoutes())).resolves.toEqual(pair)
})
