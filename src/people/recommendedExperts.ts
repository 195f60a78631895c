import { recordsOf } from '@/base/recordsOf'
import { DVToast } from '@/components/widget/DVToast'
import { envelopeOr } from '@/net/outcomes'
import { liveChatStore, type TalentRecord } from './LiveChatStore'

const MOST_ASKED = 100
const MOST_MEDALS = 3

type UserMedalMap = Record<string, { id: string }[] | undefined>

const injectMedalList = (talents: TalentRecord[], medals: UserMedalMap): TalentRecord[] =>
  talents.map((talent) => ({
    ...talent,
    medalList: recordsOf<{ id: string }>(medals[talent.userId])
      .slice(0, MOST_MEDALS)
      .map(({ id }) => id),
  }))

const requestTalents = () => new Promise<TalentRecord[]>((resolve) => void liveChatStore.requeSttalentsList((_ok, list) => resolve(list)))

/** Fills the app's list of recommended experts, unless it is there already. */
export async function loadRecommendedExperts(): Promise<void> {
  if (liveChatStore.excellentPeopleList.length > 0) return
  const talents = await requestTalents()
  if (talents.length === 0) return
  const targetUserIdList = talents.slice(0, MOST_ASKED).map(({ userId }) => String(userId))
  const reply = await envelopeOr(null, 'UserMedalBatchGet', { targetUserIdList })
  if (reply?.success && typeof reply.data === 'object' && reply.data) {
    liveChatStore.setExcellentPeopleList(injectMedalList(talents, reply.data))
  } else if (reply && !reply.success) DVToast.toast(reply.errMessage || '请求失败')
}
