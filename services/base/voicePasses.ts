import { randomUUID } from 'node:crypto'

export type VoicePass = { userId: string; roomId: string }
type IssuedPass = VoicePass & { login: string }

/** Who may use the voice gateway: everybody in a voice room has a secret of his own, which ends with his stay. */
export class VoicePasses {
  private readonly passes = new Map<string, IssuedPass>()
  /** What the gateway does with whoever holds an ended one. */
  onEnd: (pass: VoicePass) => void = () => {}

  /** Whoever enters again has a new one, and the old one ends. */
  issue(userId: string, roomId: string, login: string): string {
    this.end(roomId, userId)
    const secret = randomUUID()
    this.passes.set(secret, { userId, roomId, login })
    return secret
  }

  find(secret: string): VoicePass | undefined {
    return this.passes.get(secret)
  }

  /** Without a user, for everybody in the room. */
  end(roomId: string, userId?: string): void {
    this.endWhere((pass) => pass.roomId === roomId && (!userId || pass.userId === userId))
  }

  /** Who entered with a login is out with it, also when nothing else connects him with the room. */
  endLogin(login: string): void {
    this.endWhere((pass) => pass.login === login)
  }

  private endWhere(isMeant: (pass: IssuedPass) => boolean): void {
    for (const [secret, pass] of this.passes) {
      if (!isMeant(pass)) continue
      this.passes.delete(secret)
      this.onEnd(pass)
    }
  }
}
