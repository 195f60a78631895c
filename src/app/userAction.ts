import type { ApiResponse } from '@/net/apiResponse'
import type { ApiName } from '@/net/apiTable'
import { fetchIpData } from '@/net/deviceIdentity'
import { envelopeOr } from '@/net/outcomes'

/** Likes, follows and views: sent with the IP text and without a busy view. Nothing comes back when the call fails. */
export async function sendUserAction(name: ApiName, body: object): Promise<ApiResponse | null> {
  return envelopeOr(null, name, { ...body, ipInfo: await fetchIpData() })
}
