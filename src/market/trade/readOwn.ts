import { navigate } from '@/app/navigation'
import { requireLogin } from '@/app/requireLogin'

/** Opens a prediction of the user's own trades. */
export function readOwn({ userId = '', saleUserId = '', predictId }: { userId?: string; saleUserId?: string; predictId: string }): void {
  if (requireLogin()) navigate('PurchasesSalesDetail', { userId, targetUserId: saleUserId, predictId })
}
