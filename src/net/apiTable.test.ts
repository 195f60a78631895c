import { apiPaths } from './apiPaths'
import { api, generateApiConfig, type ApiName } from './apiTable'
import { BASE_URL_qe5, getPkServiceUrl, setDynamicBaseUrl, setPkServiceUrl } from './serviceUrls'
import { fillNetSession } from './session'

test('251 operations in eight families, 13 of them scoped by tenant', () => {
  const counts = Object.fromEntries(Object.entries(apiPaths).map(([family, paths]) => [family, Object.keys(paths).length]))
  expect(counts).toEqual({ business: 176, kv: 32, tenantKv: 13, room: 22, partner: 4, draw: 2, ipInfo: 1, upload: 1 })
  const table = generateApiConfig()
  expect(Object.keys(table)).toHaveLength(251)
  for (const [name, entry] of Object.entries(table)) expect(entry).toMatchObject({ name, url: expect.stringMatching(/^https:/) })
})

test('the table follows the tenant and the business host', () => {
  const before = generateApiConfig()
  fillNetSession({ tenantId: () => 'm/1' })
  setDynamicBaseUrl('https://other.example/biz-client')
  const after = generateApiConfig()

  expect(api.kvApiList.url).toBe(`${BASE_URL_qe5}/m%2F1/api/list`)
  expect(before.kvApiList.url).toBe(`${BASE_URL_qe5}/api/list`)
  expect(api.likeToggleRequest.url).toBe('https://other.example/biz-client/biz/like/toggle')
  const moved = (Object.keys(after) as ApiName[]).filter((name) => after[name].url !== before[name].url)
  expect(moved).toHaveLength(176 + 13)
  expect(api['toString' as ApiName]).toBeUndefined()
})

test.each([
  ['help.example', 'https://help.example/'],
  ['', 'https://help.example/'],
  ['http://help.example/x', 'http://help.example/x'],
])('the customer-service page after %p', (value, address) => {
  setPkServiceUrl(value)
  expect(getPkServiceUrl()).toBe(address)
})
