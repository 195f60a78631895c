import { requireLogin } from '@/app/requireLogin'
import { toggleFollow } from '@/app/toggles'

/** A guest logs in first. */
export function follow(userId: string): void {
  if (requireLogin()) void toggleFollow(userId)
}
