import type { AnnViewTime } from '@/adverts/types'
import { load, save, STORED_KEYS } from '@/base/storage'
import { now } from '@/platform/clock'

const SILENCE = 60 * 60 * 1000

let lastRecord: Promise<void> = Promise.resolve()

/** Keeps an announcement out of the lists of the next hour. */
export function recordAnnouncementView(announcementId: AnnViewTime['announcementId']): void {
  const timestamp = now() + SILENCE
  // Each reads what the one before has written.
  lastRecord = lastRecord.then(() => addView({ announcementId, timestamp })).catch(() => {})
}

async function addView(view: AnnViewTime): Promise<void> {
  const views: AnnViewTime[] = JSON.parse((await load(STORED_KEYS.annViewTimes)) || '[]')
  const position = views.findIndex(({ announcementId }) => announcementId === view.announcementId)
  if (position < 0) views.push(view)
  else views[position] = view
  await save(STORED_KEYS.annViewTimes, JSON.stringify(views))
}
