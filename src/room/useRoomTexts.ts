import { useEffect, useRef, useState } from 'react'
import { textOf } from '@/base/texts'
import { DVToast } from '@/components/widget/DVToast'
import { Refusal } from '@/net/ask'
import { askRoomName, type RoomKind } from './roomTexts'

export type RoomTexts = {
  title: string
  note: string
  setTitle: (title: string) => void
  setNote: (note: string) => void
  /** Takes a name that the service makes up. */
  suggest: () => Promise<void>
}

/** Name and introduction of a room while they are written. `noName` is said when the service has no name to offer. */
export function useRoomTexts(kind: RoomKind, first: { title?: string; note?: string } = {}, noName = '数据异常'): RoomTexts {
  const [title, setTitle] = useState(() => textOf(first.title))
  const [note, setNote] = useState(() => textOf(first.note))
  const newest = useRef(title)
  useEffect(() => {
    newest.current = title
  })

  const suggest = async () => {
    const before = newest.current
    try {
      const name = await askRoomName(kind)
      if (!name) DVToast.toast(noName)
      // What the user has typed meanwhile is worth more.
      else if (newest.current === before) setTitle(name)
    } catch (failure) {
      if (failure instanceof Refusal) DVToast.toast(noName)
    }
  }
  return { title, note, setTitle, setNote, suggest }
}
