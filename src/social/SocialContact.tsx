import { useFocusEffect } from '@react-navigation/native'
import { type ReactElement, useCallback } from 'react'
import { getTimeFormatted } from '@/app/base/dates'
import { emitEvent } from '@/app/base/events'
import { save, STORED_KEYS } from '@/app/base/storage'
import { TitleOnlyScreen } from '@/app/TitleOnlyScreen'

/** Opening the tab takes its red dot away; the next question for news counts from now. */
export default function SocialContact(): ReactElement {
  useFocusEffect(
    useCallback(() => {
      emitEvent('hasNewFindRequest', { hasNewFind: false })
      save(STORED_KEYS.hasNewFindTime, String(getTimeFormatted()))
    }, []),
  )
  return <TitleOnlyScreen title="发现" />
}
