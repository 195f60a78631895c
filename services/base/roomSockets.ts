/** What the room service says without being asked. */
export type RoomFrame = { code: number; body?: unknown; msgId?: string; createTime?: number }

export type Listener = { send(frame: RoomFrame): void }

/** Who listens to the room service now. */
export class RoomSockets {
  private readonly listeners = new Map<string, Listener>()
  /** How connections end, by the login that let them in. */
  private readonly endings = new Map<string, Set<() => void>>()

  /** Gives the connection that had the user until now. */
  enter(userId: string, listener: Listener): Listener | undefined {
    const former = this.listeners.get(userId)
    this.listeners.set(userId, listener)
    return former
  }

  has(userId: string): boolean {
    return this.listeners.has(userId)
  }

  /** False once another connection has taken the user over. */
  isAt(userId: string, listener: Listener): boolean {
    return this.listeners.get(userId) === listener
  }

  leave(userId: string, listener: Listener): boolean {
    return this.isAt(userId, listener) && this.listeners.delete(userId)
  }

  tell(userIds: string[], frame: RoomFrame): void {
    for (const userId of userIds) this.listeners.get(userId)?.send(frame)
  }

  /** A connection asks for its login once, so it has to end with it. Gives the way to forget it. */
  endWith(login: string, end: () => void): () => void {
    const endings = this.endings.get(login) ?? new Set()
    this.endings.set(login, endings.add(end))
    return () => void (endings.delete(end) && endings.size === 0 && this.endings.delete(login))
  }

  endLogin(login: string): void {
    for (const end of this.endings.get(login) ?? []) end()
  }
}
