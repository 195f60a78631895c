import { LOGIN_ROUTE_NAME } from '@/app/base/routeNames'
import { navigate } from '@/app/navigation'
import { userStore } from '@/app/UserStore'

/** Opens a prediction of the user's own trades. */
export function readOwn({ userId = '', saleUserId = '', predictId }: { userId?: string; saleUserId?: string; predictId: string }): void {
  if (userStore.isLogin) navigate('PurchasesSalesDetail', { userId, targetUserId: saleUserId, predictId })
  else navigate(LOGIN_ROUTE_NAME)
}
