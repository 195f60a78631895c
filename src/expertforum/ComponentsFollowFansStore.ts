import { sendToggle } from '@/app/toggles'
import { recordsOf } from '@/base/recordsOf'
import { DVToast } from '@/components/widget/DVToast'
import type { ApiResponse } from '@/net/apiResponse'
import type { ApiName } from '@/net/apiTable'
import { envelopeOr } from '@/net/outcomes'

type FollowCallback = (toUserId: string, reply: ApiResponse) => void

/** Follows from the rankings. Nothing is reported while an earlier press for the same person is under way. */
export class ComponentsFollowFansStore {
  userRelationshipAction(toUserId: string, callback?: FollowCallback): Promise<void> {
    return this.send('userRelationshipRequest', toUserId, callback)
  }

  delUserRelationshipAction(toUserId: string, callback?: FollowCallback): Promise<void> {
    return this.send('delUserRelationshipRequest', toUserId, callback)
  }

  /** "1" whom the user follows, "2" who follows the user. */
  async requestRelationship(page: number, direct: '1' | '2'): Promise<object[] | undefined> {
    const reply = await envelopeOr(null, 'relationshipRequest', { page, size: 20, direct })
    if (reply?.success) return recordsOf(reply.data?.list)
    if (reply?.errMessage) DVToast.toast(reply.errMessage)
  }

  private async send(name: ApiName, toUserId: string, callback?: FollowCallback): Promise<void> {
    const reply = await sendToggle(name, { toUserId })
    if (!reply) return
    if (reply.success) DVToast.success()
    callback?.(toUserId, reply)
  }
}

export const componentsFollowFansStore = new ComponentsFollowFansStore()
