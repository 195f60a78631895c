export type { BallColor, BallInfo, DrawResult, GameTypeRecord, KvDrawRecord, NumInfo } from '@/base/records'

/** A lottery's draw days, by year and two-digit month. */
export type DrawDayTable = Record<string, Record<string, { openDate: string }[]>>
