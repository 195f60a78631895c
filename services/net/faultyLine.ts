import { WebSocket } from 'ws'
import type { FaultControl, RequestRecord } from './faults.ts'
import { makeOdd } from './oddValues.ts'

/** One open WebSocket. Frames keep their order, also when faults delay them. */
export class FaultyLine<Frame> {
  private readonly socket: WebSocket
  private readonly record: RequestRecord
  private readonly control: FaultControl
  private readonly kindOf: (frame: Frame) => unknown
  private out = Promise.resolve()
  private in = Promise.resolve()

  /** Faults meet a frame by its kind: `path` of the record with the kind in place of "open". */
  constructor(socket: WebSocket, record: RequestRecord, control: FaultControl, kindOf: (frame: Frame) => unknown) {
    this.socket = socket
    this.record = record
    this.control = control
    this.kindOf = kindOf
  }

  send(frame: Frame): void {
    const carried = this.carry(JSON.stringify(frame), this.recordOf(frame))
    this.out = this.out.then(async () => {
      const text = await carried
      if (text !== undefined && this.socket.readyState === WebSocket.OPEN) this.socket.send(text)
    })
  }

  /** `hear` gets what the app sends, one after another; what is no frame is left out. */
  listen(hear: (frame: unknown) => void): void {
    this.socket.on('message', (data) => {
      const record = this.recordOf(parse(String(data)) as Frame)
      this.control.keep({ ...record, at: Date.now() })
      const carried = this.carry(String(data), record)
      this.in = this.in.then(async () => {
        const text = await carried
        if (text !== undefined) hear(parse(text))
      })
    })
  }

  private recordOf(frame: Frame): RequestRecord {
    const kind = frame && typeof frame === 'object' ? this.kindOf(frame) : undefined
    return { ...this.record, path: this.record.path.replace(/open$/, String(kind)) }
  }

  /** What arrives at the other end, if anything. */
  private async carry(text: string, record: RequestRecord): Promise<string | undefined> {
    const fault = this.control.take(record, false)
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
