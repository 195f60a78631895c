import { userStore } from '@/app/UserStore'
import { type PagedList, usePagedList } from '@/base/usePagedList'
import { askPage } from '@/net/ask'
import { requestFollowFlags } from '@/people/followFlags'
import { liveChatStore, type TalentRecord } from '@/people/LiveChatStore'
import type { Followed } from '@/people/useFollowChanges'
import type { ListedTalent } from './TalentUserCell'

const PAGE_SIZE = 10
const idOf = ({ userId }: TalentRecord) => String(userId)

/** Nobody follows himself, or whom he follows already. */
async function withoutFollowed(talents: readonly TalentRecord[]): Promise<ListedTalent[]> {
  const flags = await requestFollowFlags(talents.map(idOf))
  if (talents.length > 0 && flags.size === 0) throw new Error('网络异常')
  return talents
    .filter((talent) => flags.get(idOf(talent)) === 'n' && idOf(talent) !== userStore.userId)
    .map((talent) => ({ ...talent, isFollowed: false }))
}

async function loadRecommended() {
  const rows = await withoutFollowed(await liveChatStore.readTalents())
  return { rows, isLast: true }
}

async function loadBatch(page: number) {
  const { userId } = userStore
  const query = { page, size: PAGE_SIZE, anotherBatch: 'y', isFollowed: 0, ...(userId && { userId }) }
  const { rows, total } = await askPage<TalentRecord>('relationshipTalentsRequest', query)
  return { rows: await withoutFollowed(rows), delivered: rows.length, total }
}

type Talents = {
  list: PagedList<ListedTalent>
  /** Turns somebody's button. He stays in the list until it is loaded anew. */
  turn: (person: Followed) => void
}

/** Whom the user might follow: at first those whom the site recommends, then with each `batch` others. */
export function useTalentsToFollow(batch = 0): Talents {
  const list = usePagedList(String(batch), (page) => (batch === 0 ? loadRecommended() : loadBatch(page)), PAGE_SIZE, { idOf })
  const turn = ({ userId, isFollowed }: Followed) =>
    list.setItems((talents) => talents.map((talent) => (idOf(talent) === userId ? { ...talent, isFollowed } : talent)))
  return { list, turn }
}
