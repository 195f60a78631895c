import type { DomainSimple } from '@/base/records'
import { isEmptyStr } from '@/base/texts'

/** The site record in a reply, or null: without a tenant id the app can ask for nothing. */
export function findDomainSimple(envelope: unknown): DomainSimple | null {
  const { success, data } = (envelope ?? {}) as { success?: unknown; data?: DomainSimple | null }
  return success === true && data && !isEmptyStr(data.manageSiteId) ? data : null
}

/** The site record in the reply that is stored as text; null when the text is damaged or holds none. */
export function parseDomainSimple(text: string | null): DomainSimple | null {
  try {
    return findDomainSimple(JSON.parse(text ?? 'null'))
  } catch {
    return null
  }
}
