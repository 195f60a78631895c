export type Description = { type: 'offer' | 'answer'; sdp: string; trickle?: false }

export type Candidate = { candidate: string; sdpMid: string | null; sdpMLineIndex: number | null } | { completed: true }

/** What the gateway sends. Only the fields of its kind are there. */
export type GatewayMessage = {
  janus?: string
  transaction?: string
  session_id?: number
  sender?: number
  data?: { id: number }
  plugindata?: { plugin: string; data: unknown }
  jsep?: Description
  error?: { code: number; reason: string }
  type?: string
  receiving?: boolean
}

export type RequestKind = 'create' | 'keepalive' | 'attach' | 'message' | 'trickle' | 'hangup' | 'detach' | 'destroy'

export type RequestFields = { plugin?: string; body?: object; candidate?: Candidate; jsep?: Description }

export type Replies = {
  /** The gateway's answer; an "ack" counts. */
  reply?(message: GatewayMessage): void
  /** The request could not be carried: the HTTP status, or "error" without one. */
  fail?(status: string): void
}

export type Credentials = { token?: string | null; apisecret?: string | null }

/** What a transport tells its session. */
export type TransportEvents = {
  /** The server can be asked for a session. */
  onOpen(): void
  onMessage(message: GatewayMessage): void
  onSocketError(): void
  onLost(): void
}

export type TransportOptions = TransportEvents & { server: string; credentials: Credentials; maxPollEvents: number }

/** A session's way to the gateway. */
export type Transport = {
  open(): void
  /** Asks for the session or, with its id, for a handle. */
  send(kind: RequestKind, fields?: RequestFields, handleId?: number, replies?: Replies): void
  /** The session has its id: from now on it is kept alive. */
  begin(sessionId: number): void
  /** Ends the session on the gateway. */
  destroy(replies: Required<Replies>): void
  /** Nothing is heard any more. */
  close(): void
}

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'

const newTransaction = (): string => Array.from({ length: 12 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('')

export const composeRequest = (kind: RequestKind, { jsep, ...fields }: RequestFields, { token, apisecret }: Credentials) => ({
  janus: kind,
  ...fields,
  transaction: newTransaction(),
  ...(token && { token }),
  ...(apisecret && { apisecret }),
  ...(jsep && { jsep }),
})
