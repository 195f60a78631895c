import { useEffect, useState } from 'react'
import { isEmptyStr } from '@/base/texts'
import { DVToast } from '@/components/widget/DVToast'
import { liveChatStore, type TalentRecord } from '@/people/LiveChatStore'

const PAUSE_MS = 300

/** The talents that the app holds, or else those that the service recommends. Null while they are on their way. */
function useTalents(): TalentRecord[] | null {
  const [talents, setTalents] = useState(() => (liveChatStore.excellentPeopleList.length > 0 ? liveChatStore.excellentPeopleList : null))
  useEffect(() => {
    if (liveChatStore.excellentPeopleList.length > 0) return
    void liveChatStore.requeSttalentsList((ok, list) => {
      if (!ok) DVToast.toast('获取专家列表失败')
      setTalents(list)
    })
  }, [])
  return talents
}

/** Finds recommended experts by name, on the device. */
export function useExpertSearch() {
  const talents = useTalents()
  const [query, setQuery] = useState('')
  /** What the results belong to: the query as it was when the typing paused. */
  const [searched, setSearched] = useState('')
  useEffect(() => {
    const timer = setTimeout(() => setSearched(query), PAUSE_MS)
    return () => clearTimeout(timer)
  }, [query])

  const isBlank = isEmptyStr(query)
  const isTyping = !isBlank && searched !== query
  const wanted = searched.toLowerCase()
  const found = isBlank ? (talents ?? []) : (talents ?? []).filter(({ nickname }) => nickname?.toLowerCase().includes(wanted))
  return { query, setQuery, isBlank, isTyping, isLoading: talents === null, experts: isTyping ? [] : found }
}
