import { openUrl } from '@/platform/openUrl'

/** Opens an outside address. Others have written it: only http and https pass, and one that leads nowhere does nothing. */
export function openSite(address?: string | null): void {
  const url = address?.trim() ?? ''
  if (/^https?:\/\//i.test(url)) void openUrl(url).catch(() => {})
}
