import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { latest } from '@/base/latest'
import type { RoomUserInfo } from '@/base/records'
import { type PagedList, usePagedList } from '@/base/usePagedList'
import { orElse } from '@/net/diagnostics'
import { roomKickRequest } from './memberRequests'
import { readMembers } from './readMembers'

/** The room service sends no more at once. With less, a quick finger would reach the end of the list before the next page. */
const PAGE = 100

type Members = {
  list: PagedList<RoomUserInfo>
  /** Brings what shows up to date and leaves the reader where he is. Runs by itself when he comes back to the screen. */
  reload: () => void
  /** Tells whether the member is out of the room; when not, the user has been told why. */
  remove: (userId: string) => Promise<boolean>
}

/** The members of a room whose names match. */
export function useMembers(roomId: string, nickname: string): Members {
  const list = usePagedList(JSON.stringify([roomId, nickname]), (page) => readMembers(roomId, nickname, page, PAGE), PAGE)
  const { items, status, refresh, setItems } = list
  const [reloads] = useState(latest)
  useEffect(() => () => void reloads.next(), [reloads, nickname])

  const reloadNow = async () => {
    if (status !== 'ready') return refresh()
    const isCurrent = reloads.next()
    const pages = Array.from({ length: Math.ceil(items.length / PAGE) || 1 }, (_, i) => readMembers(roomId, nickname, i + 1, PAGE))
    const fresh = await orElse('Members', null, () => Promise.all(pages))
    if (fresh && isCurrent()) setItems((held) => [...fresh.flatMap(({ rows }) => rows), ...held.slice(items.length)])
  }
  const newest = useRef(reloadNow)
  useEffect(() => {
    newest.current = reloadNow
  })
  const reload = useCallback(() => void newest.current(), [])
  useFocusEffect(reload)

  const remove = async (userId: string) => {
    const isOut = await roomKickRequest(roomId, [userId])
    if (isOut) setItems((members) => members.filter((member) => member.userId !== userId))
    return isOut
  }

  // Who leaves or comes meanwhile moves others to another page.
  const unique = useMemo(() => [...new Map(items.map((user) => [user.userId, user])).values()], [items])
  return { list: { ...list, items: unique }, reload, remove }
}
