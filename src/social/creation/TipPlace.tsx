import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { singletonStore } from '@/app/SingletonStore'
import { useScrollTracker } from '@/components/widget/TrackedScrollView'
import { ZuroVizaCreationHeaderTip } from './ZuroVizaCreationHeaderTip'

/** The tip stands above the newspapers until its reader comes back for the first time. They keep their place when it goes. */
export function TipPlace() {
  const tracker = useScrollTracker()
  const [isShown, setShown] = useState(singletonStore.showZozOzuvTipView)
  useFocusEffect(
    useCallback(() => {
      if (!singletonStore.showZozOzuvTipView) tracker?.updateContent(() => setShown(false))
      return () => singletonStore.setShowZozOzuvTipView(false)
    }, [tracker]),
  )
  return isShown && <ZuroVizaCreationHeaderTip />
}
