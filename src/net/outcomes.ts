import type { ApiName } from './apiTable'
import { request } from './client'
import { orElse } from './diagnostics'

/** The whole answer, or `fallback` when the call fails. */
export const envelopeOr = <F>(fallback: F, name: ApiName, params?: object) => orElse(name, fallback, () => request(name, params))

/** The answer's payload, that of a refusal too, or `fallback` when the call fails. */
export const dataOr = <F>(fallback: F, name: ApiName, params?: object) =>
  orElse(name, fallback, async () => (await request(name, params)).data)
