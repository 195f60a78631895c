import { isLoggedIn } from '@/app/isLoggedIn'
import { navigate } from '@/app/navigation'

/** Opens a prediction of the user's own trades. */
export function readOwn({ userId = '', saleUserId = '', predictId }: { userId?: string; saleUserId?: string; predictId: string }): void {
  if (isLoggedIn()) navigate('PurchasesSalesDetail', { userId, targetUserId: saleUserId, predictId })
}
