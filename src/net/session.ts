/** What the client has to know of the session and the site. The stores above fill it in when they load. */
type NetSession = {
  isLogin(): boolean
  /** Token of a logged-out visitor of the rooms. */
  anonymousToken(): string
  /** The service ended the login; the code is its reason. */
  endLogin(code: string): void
  tenantId(): string
  /** The partner service's own number of the chosen lottery. */
  lotteryKey(): number | undefined
  showToast(text: string): void
}

export const netSession: NetSession = {
  isLogin: () => false,
  anonymousToken: () => '',
  endLogin: () => {},
  tenantId: () => '',
  lotteryKey: () => undefined,
  showToast: () => {},
}

export function fillNetSession(sources: Partial<NetSession>): void {
  Object.assign(netSession, sources)
}
