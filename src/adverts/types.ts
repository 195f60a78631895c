import type { Time } from '@/base/dates'
import type { Count, Flag } from '@/base/records'

export type Announcement = {
  announcementId: Count
  /** HTML. */
  announcementDesc: string
  anStatus: Flag
  /** Codes of the audience; empty for everybody. */
  anTargets: string[]
  /** On a team's announcement: whose team. */
  anTeamUserId?: Count | null
  startTime: Time
  endTime: Time
  sort?: number
}

/** One entry of the stored "annViewTimes": when an announcement that was shown may come again. */
export type AnnViewTime = { announcementId: Count; timestamp: number }

export type AdRecord = {
  id: Count
  /** Path on the encrypted picture host. */
  logo?: string
  url?: string
  isDelete?: Flag
  status?: Flag
  startTime: Time
  endTime: Time
  sort?: number
}
