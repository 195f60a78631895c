import { goBack, navigate } from '@/app/navigation'
import type { WebViewHandle } from '@/platform/types'
import { getNativeScreen } from './getNativeScreen'

type PageMessage = { type?: unknown; payload?: { url?: unknown } | null }

function parse(text: string): PageMessage {
  try {
    return (JSON.parse(text) as PageMessage | null) ?? {}
  } catch {
    return {}
  }
}

/** What a page may ask of the app: to close it, or to show the screen that stands for the route it went to. */
export function handleWebViewMessage(text: string, page: WebViewHandle | null): void {
  const { type, payload } = parse(text)
  if (type === 'NAVIGATE_BACK') goBack()
  if (type !== 'ROUTE_CHANGE') return
  const screen = getNativeScreen(String(payload?.url ?? ''))
  if (!screen) return
  page?.goBack()
  requestIdleCallback(() => navigate(screen), { timeout: 1000 })
}
