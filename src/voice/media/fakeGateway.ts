import { FakeSocket } from '@/room/fakeSocket'

type Sent = {
  janus: string
  transaction: string
  apisecret: string
  session_id?: number
  handle_id?: number
  jsep?: { type: string }
  body?: Record<string, unknown>
}

let ids = 0

/** For tests: the gateway at the other end of one socket. It answers like one with nobody else in the room. */
export class FakeGateway extends FakeSocket {
  static override opened: FakeGateway[] = []
  static override last = (): FakeGateway => FakeGateway.opened.at(-1)!
  /** New connections never open. */
  static isStalled = false
  /** Answers of the plugin to what is asked of the room. */
  static answers: Record<string, object> = {}

  static override install(): void {
    FakeGateway.opened = []
    FakeGateway.answers = {}
    FakeGateway.isStalled = false
    globalThis.WebSocket = FakeGateway as unknown as typeof WebSocket
  }

  requests: Sent[] = []

  constructor(address: string) {
    super(address)
    FakeGateway.opened.push(this)
    // Before anybody can have cut the line.
    setTimeout(() => this.onopen && !FakeGateway.isStalled && this.begin())
  }

  /** What was asked, by name: of the room, else of the gateway. */
  get asked(): string[] {
    return this.requests.map(({ janus, body }) => String(body?.request ?? janus)).filter((name) => name !== 'trickle')
  }

  override send(frame: string): void {
    const request = JSON.parse(frame) as Sent
    this.requests.push(request)
    setTimeout(() => this.answer(request))
  }

  /** Says something to the user's own handle, which he has attached first. */
  tell(data: object): void {
    const own = this.requests.find(({ body }) => body?.ptype === 'publisher')
    this.say({ janus: 'event', sender: own?.handle_id, plugindata: { data } })
  }

  private answer({ janus, transaction, session_id, handle_id: sender, body, jsep }: Sent): void {
    if (janus !== 'message') return this.say({ janus: 'success', transaction, session_id, data: { id: ++ids } })
    this.say({ janus: 'ack', transaction })
    const isListener = body?.ptype === 'subscriber'
    const answer = isListener
      ? {}
      : (FakeGateway.answers[String(body?.request)] ?? { videoroom: body?.request === 'join' ? 'joined' : 'event' })
    const description = isListener ? { type: 'offer', sdp: '' } : jsep?.type === 'offer' ? { type: 'answer', sdp: '' } : undefined
    this.say({ janus: 'event', sender, plugindata: { data: answer }, jsep: description })
  }
}
