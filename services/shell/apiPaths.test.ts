import { apiPaths } from '../../src/net/apiPaths.ts'
import { subsystems } from './subsystems.ts'

/** What the app's table says, as the services write it. */
const requestOf = (entry: string) => entry.replace(' once ', ' ').replace(/^\w+/, (method) => method.toUpperCase())

/** Tells how fast a host answers. */
const HOST_CHECK = 'GET /tk-check'

test.each(['business', 'room', 'upload'] as const)('what the %s service offers is what the app asks for', (service) => {
  const asked = Object.values<string>(apiPaths[service]).map(requestOf)
  const offered = subsystems.flatMap((subsystem) => subsystem[service] ?? []).filter(({ pattern }) => !pattern.test(HOST_CHECK))
  const unknown = offered.filter(({ pattern, names }) => {
    const start = names.length > 0 ? pattern.source.slice(1).split('/([^/]+)')[0]!.replaceAll('\\', '') : undefined
    return !asked.some((request) => pattern.test(request) || request === start)
  })
  expect(offered.length).toBeGreaterThan(0)
  expect(unknown.map(({ pattern }) => pattern.source)).toEqual([])
})
