import { WebSocket } from 'ws'
import type { FaultControl, RequestRecord } from './faults.ts'
import { makeOdd } from './oddValues.ts'
import type { Listener, RoomFrame } from './roomSockets.ts'

/** One connection to the room service. Frames keep their order, also when faults delay them. */
export class RoomLine implements Listener {
  private readonly socket: WebSocket
  private readonly record: RequestRecord
  private readonly control: FaultControl
  private out = Promise.resolve()
  private in = Promise.resolve()

  constructor(socket: WebSocket, record: RequestRecord, control: FaultControl) {
    this.socket = socket
    this.record = record
    this.control = control
  }

  send(frame: RoomFrame): void {
    const carried = this.carry(JSON.stringify(frame), frame.code)
    this.out = this.out.then(async () => {
      const text = await carried
      if (text !== undefined && this.socket.readyState === WebSocket.OPEN) this.socket.send(text)
    })
  }

  /** `hear` gets what the app sends, one after another; what is no frame is left out. */
  listen(hear: (frame: unknown) => void): void {
    this.socket.on('message', (data) => {
      const code = (parse(String(data)) as { code?: unknown } | null | undefined)?.code
      this.control.keep({ ...this.record, path: `/ws/${code}`, at: Date.now() })
      const carried = this.carry(String(data), code)
      this.in = this.in.then(async () => {
        const text = await carried
        if (text !== undefined) hear(parse(text))
      })
    })
  }

  /** What arrives at the other end, if anything. */
  private async carry(text: string, code: unknown): Promise<string | undefined> {
    const fault = this.control.take({ ...this.record, path: `/ws/${code}` }, false)
    if (!fault) return text
    if (fault.milliseconds) await new Promise((resolve) => setTimeout(resolve, fault.milliseconds))
    switch (fault.kind) {
      case 'delay':
        return text
      case 'odd':
        return JSON.stringify(makeOdd(parse(text), this.control.nextOddTurn(fault, this.record)))
      case 'nonsense':
        return this.control.nextNonsense()
      case 'answer':
        return JSON.stringify(fault.body ?? null)
      case 'drop':
        this.socket.terminate()
        return undefined
      default:
        return undefined
    }
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
