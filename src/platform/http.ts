export type HttpFailureKind = 'transport' | 'timeout' | 'cancelled' | 'status' | 'other'

/** A failed call. Its message is fit for the user, and since it carries neither headers nor bodies it is safe to print whole. */
export class HttpFailure extends Error {
  readonly kind: HttpFailureKind
  readonly status: number

  constructor(kind: HttpFailureKind, message: string, status = 0) {
    super(message)
    this.name = 'HttpFailure'
    this.kind = kind
    this.status = status
  }
}

export type HttpCall = {
  url: string
  method?: 'GET' | 'POST'
  headers?: Record<string, string>
  body?: string | FormData
  /** Milliseconds; without it the call waits as long as the system does. */
  timeout?: number
  signal?: AbortSignal
}

export type HttpAnswer = { status: number; text: string }

/** Sends one call and resolves to any HTTP answer, whatever its status. */
export async function sendHttp({ url, method = 'GET', headers, body, timeout, signal }: HttpCall): Promise<HttpAnswer> {
  if (signal?.aborted) throw new HttpFailure('cancelled', 'canceled')
  const controller = new AbortController()
  const cancel = () => controller.abort()
  let timedOut = false
  signal?.addEventListener('abort', cancel)
  const timer = timeout
    ? setTimeout(() => {
        timedOut = true
        controller.abort()
      }, timeout)
    : undefined
  try {
    const answer = await fetch(url, { method, headers, body, signal: controller.signal })
    return { status: answer.status, text: await answer.text() }
  } catch {
    if (signal?.aborted) throw new HttpFailure('cancelled', 'canceled')
    if (timedOut) throw new HttpFailure('timeout', '请求超时')
    throw new HttpFailure('transport', '网络异常')
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', cancel)
  }
}

/** JSON where the text is JSON, the text itself otherwise. */
export function parseBody(text: string): unknown {
  if (!text) return text
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
