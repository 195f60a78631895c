import { useMemo, useState } from 'react'
import { recordsOf } from '@/base/recordsOf'
import { usePagedList } from '@/base/usePagedList'
import { thisYear } from '@/lottery/drawYears'
import { lotteryStore } from '@/lottery/LotteryStore'
import { getCorpusForumList } from '@/net/searchRequests'
import { type CorpusForumEntry, entriesNamed, seriesReset } from './corpusForums'

/** The forums of one year at a time, and those among them that have the wanted name. */
export function useCorpusForums() {
  const [year, setYear] = useState(() => String(thisYear()))
  const [text, setText] = useState('')
  const [wanted, setWanted] = useState('')
  const list = usePagedList<CorpusForumEntry>(year, async () => {
    const forums: unknown = await getCorpusForumList(lotteryStore.choseGameType?.gameType ?? 0, Number(year))
    return Array.isArray(forums) ? { rows: seriesReset(recordsOf(forums, 'forumId', 'forumName')), isLast: true } : null
  })
  const { items, refresh } = list
  const entries = useMemo(() => entriesNamed(items, wanted), [items, wanted])

  return {
    year,
    /** Choosing the same one loads it again. */
    chooseYear(other: string) {
      setWanted(text)
      if (other === year) refresh()
      else setYear(other)
    },
    text,
    setText,
    search: () => setWanted(text),
    clear() {
      setText('')
      setWanted('')
    },
    hasMissed: wanted.trim() !== '' && entries.length === 0,
    list: { ...list, items: entries },
  }
}
