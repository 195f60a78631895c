import type { IncomingMessage, Server } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'
import type { HostName } from '../base/serviceTable.ts'
import type { FaultControl, RequestRecord } from './faults.ts'

const LONGEST_FRAME = 300_000

type Options = {
  host: HostName
  /** For the records, in place of an address that holds secrets. Ends with "open". */
  path: string
  /** Gives what happens to the socket of somebody who may enter. That gives what its end brings, while the services run. */
  admit: (request: IncomingMessage) => ((socket: WebSocket, record: RequestRecord) => () => void) | undefined
}

/** Lets the app open WebSockets on a host, unless a fault is in the way. Gives the way to end them all. */
export function openSockets(server: Server, control: FaultControl, { host, path, admit }: Options): () => void {
  let isOver = false
  const connections = new WebSocketServer({ noServer: true, maxPayload: LONGEST_FRAME })

  server.on('upgrade', async (request: IncomingMessage, stream: Duplex, head: Buffer) => {
    stream.on('error', () => stream.destroy())
    const record = control.record(host, request, path)
    const fault = control.take(record, false)
    if (fault?.milliseconds) await new Promise((resolve) => setTimeout(resolve, fault.milliseconds))
    if (fault?.kind === 'stall') return
    if (fault?.kind === 'drop') return void stream.destroy()
    if (fault && fault.kind !== 'delay' && fault.kind !== 'odd') return refuse(stream, 500)

    const welcome = admit(request)
    if (!welcome) return refuse(stream, 401)
    connections.handleUpgrade(request, stream, head, (socket) => {
      const connection = { record, cut: () => socket.terminate() }
      control.connections.add(connection)
      const end = welcome(socket, record)
      socket.on('error', () => socket.terminate())
      socket.on('close', () => {
        control.connections.delete(connection)
        if (!isOver) end()
      })
    })
  })

  return () => {
    isOver = true
    for (const socket of connections.clients) socket.terminate()
  }
}

function refuse(stream: Duplex, status: number): void {
  stream.end(`HTTP/1.1 ${status} Refused\r\nconnection: close\r\ncontent-length: 0\r\n\r\n`)
}
