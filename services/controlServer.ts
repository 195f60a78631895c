import { createServer, type IncomingMessage, type Server } from 'node:http'
import type { Fault, FaultControl } from './faults.ts'

/**
 * The same control for tests of another process:
 *
 *   POST   /faults    {"kind": "refuse", "path": "/biz/login/*", "times": 1}
 *   DELETE /faults    all services well again
 *   GET    /requests  ?path=&method=&host=&from=  [{host, method, path, from, at}]
 *   DELETE /requests  forgets them
 */
export function createControlServer(control: FaultControl): Server {
  const actions: Record<string, (request: IncomingMessage, query: URLSearchParams) => unknown> = {
    'POST /faults': async (request) => void control.add(JSON.parse(await textOf(request)) as Fault),
    'DELETE /faults': () => control.clear(),
    'GET /requests': (_, query) => control.requests(Object.fromEntries(query)),
    'DELETE /requests': () => control.forgetRequests(),
  }
  return createServer(async (request, response) => {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://control')
    const action = actions[`${request.method} ${pathname}`]
    try {
      const answer = await action?.(request, searchParams)
      response.writeHead(action ? 200 : 404, { 'content-type': 'application/json' })
      response.end(JSON.stringify(answer ?? null))
    } catch (error) {
      response.writeHead(400)
      response.end(String(error))
    }
  })
}

async function textOf(request: IncomingMessage): Promise<string> {
  let text = ''
  for await (const chunk of request.setEncoding('utf8')) text += chunk
  return text
}
