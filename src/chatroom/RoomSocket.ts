import { CLIENT_CODES } from '@/app/base/codes'
import { load, STORED_KEYS } from '@/app/base/storage'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { userStore } from '@/app/UserStore'
import { BASE_URL_WS } from '@/net/serviceUrls'
import { settings } from '@/settings'

type FrameListener = (frame: string) => void

const HEARTBEAT_MS = 60_000
const RECONNECT_MS = 5_000
const MOST_ATTEMPTS = 10

async function readAddress(): Promise<string> {
  const [cid, accessToken] = await Promise.all([load(STORED_KEYS.cid), load(STORED_KEYS.accessToken)])
  const token = userStore.isLogin ? accessToken : userStore.anonymousToken
  return `${settings.socketScheme}${BASE_URL_WS}/${cid ?? ''}/${token ?? ''}/C_APP/QMB/${domainSimpleStore.manageSiteId}`
}

/** The app's one connection to the room service. The address names the user, not the room: who is where, REST calls settle. */
export class RoomSocket {
  private readonly onConnectedChange: (isConnected: boolean) => void
  private listeners: FrameListener[] = []
  /** Room and user for whom a connection is wanted; a new pair begins a new period. */
  private wanted = ''
  private socket: WebSocket | undefined
  private attempts = 0
  private heartbeat: ReturnType<typeof setInterval> | undefined
  private reconnect: ReturnType<typeof setTimeout> | undefined

  constructor(onConnectedChange: (isConnected: boolean) => void) {
    this.onConnectedChange = onConnectedChange
  }

  connect(roomId: string, userId: string): void {
    const wanted = roomId && userId ? JSON.stringify([roomId, userId]) : ''
    if (wanted === this.wanted) return
    this.disconnect()
    this.wanted = wanted
    if (!wanted) return
    readAddress().then(
      (address) => this.wanted === wanted && this.open(address),
      () => {},
    )
  }

  disconnect(): void {
    this.wanted = ''
    this.attempts = 0
    this.drop()
  }

  /** A frame for which no socket is open is lost. */
  sendMessage(frame: string): void {
    if (this.socket?.readyState === 1) this.socket.send(frame)
  }

  subscribe(listener: FrameListener): void {
    this.listeners.push(listener)
  }

  unsubscribe(listener: FrameListener): void {
    this.listeners = this.listeners.filter((other) => other !== listener)
  }

  private open(address: string): void {
    const socket = new WebSocket(address)
    this.socket = socket
    socket.onopen = () => {
      this.attempts = 0
      const beat = () => this.sendMessage(JSON.stringify({ code: CLIENT_CODES.HEARTBEAT }))
      beat()
      this.heartbeat = setInterval(beat, HEARTBEAT_MS)
      this.onConnectedChange(true)
    }
    socket.onmessage = ({ data }) => this.listeners.forEach((listener) => listener(String(data)))
    socket.onclose = () => {
      this.drop()
      if (this.attempts >= MOST_ATTEMPTS) return
      this.attempts += 1
      this.reconnect = setTimeout(() => this.open(address), RECONNECT_MS)
    }
  }

  /** Ends the socket and its timers, and silently: its closing must not lead to another connection. */
  private drop(): void {
    clearInterval(this.heartbeat)
    clearTimeout(this.reconnect)
    if (!this.socket) return
    const socket = this.socket
    this.socket = undefined
    socket.onclose = socket.onmessage = socket.onopen = null
    socket.close()
    this.onConnectedChange(false)
  }
}
