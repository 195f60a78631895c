import { useEffect } from 'react'
import { leaveWhenInFront } from '@/app/navigation'
import { personalCenterStore } from '@/mine/PersonalCenterStore'
import { Refusal } from '@/net/ask'
import type { Author } from '@/people/Author'
import { useAuthor } from '@/people/useAuthor'

const VISIT_AFTER_MS = 2000
const LEAVE_AFTER_MS = 2000

/** Whose page it is. A page that the service refuses closes by itself. Read it in an observer. */
export function usePerson(userId: string, screenKey: string): { person: Author; hasFailed: boolean; retry: () => void } {
  const person = useAuthor(userId, false)
  const { failure } = person
  const isRefused = failure instanceof Refusal

  useEffect(() => {
    if (!isRefused) return
    const timer = setTimeout(() => leaveWhenInFront(screenKey), LEAVE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [isRefused, screenKey])

  // Whoever has left by then has been here all the same.
  useEffect(() => void setTimeout(() => void personalCenterStore.addVisitRequestActions(userId), VISIT_AFTER_MS), [userId])

  return { person, hasFailed: failure !== null && !isRefused, retry: () => void person.load(userId, false) }
}
