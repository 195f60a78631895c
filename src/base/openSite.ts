import { openUrl } from '@/platform/openUrl'
import { textOf } from './texts'

/** Opens an outside address and tells whether that worked. Others have written it: only http and https pass. */
export async function openSite(address?: string | null): Promise<boolean> {
  const url = textOf(address).trim()
  if (!/^https?:\/\//i.test(url)) return false
  return openUrl(url).then(
    () => true,
    () => false,
  )
}
