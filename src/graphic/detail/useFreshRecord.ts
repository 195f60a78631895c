import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useRecord, type LoadedRecord } from '@/base/useRecord'

/** A record that is asked for anew, behind what shows, whenever the reader comes back to its screen. */
export function useFreshRecord<Data extends object>(
  question: string | null,
  load: () => Promise<Data | null | undefined>,
): LoadedRecord<Data> {
  const loaded = useRecord(question, load)
  const { refresh } = loaded
  useFocusEffect(useCallback(() => refresh(), [refresh]))
  return loaded
}
