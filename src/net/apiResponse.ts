/** Payloads of remote services, which answer what they like. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type ServiceData = any

/** What every call through the client resolves to. Test `success` first; `errMessage` is written for the user. */
export type ApiResponse<T = ServiceData> = {
  success: boolean
  errCode?: string
  errMessage?: string
  data?: T
  taskId?: number
}
