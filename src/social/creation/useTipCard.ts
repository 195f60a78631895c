import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { singletonStore } from '@/app/SingletonStore'

/** The tip shows until its reader leaves for the first time since the app began. For observers. */
export function useTipCard(): boolean {
  useFocusEffect(useCallback(() => () => singletonStore.setShowZozOzuvTipView(false), []))
  return singletonStore.showZozOzuvTipView
}
