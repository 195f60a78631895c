import { useFocusEffect } from '@react-navigation/native'
import { type ComponentType, useCallback, useEffect, useState } from 'react'
import { HomeSearchBridge, type NewspaperFilterHandle } from '@/app/HomeSearchBridge'
import { orElse } from '@/net/diagnostics'
import type { NewspaperFilterPanelProps } from '@/newspaper/NewspaperFilterPanel'

type Panel = ComponentType<NewspaperFilterPanelProps>

const AFTER_START_UP_MS = 3000
const importPanel = () => import('@/newspaper/NewspaperFilterPanel')

/** The home page's newspaper filter. It is made when it first opens; until then there is nothing to hide or reset. */
export function HomeFilterPanel() {
  const [Panel, setPanel] = useState<Panel | null>(null)
  const [{ handle, attach }] = useState(() => createLateHandle((loaded) => setPanel(() => loaded)))

  useFocusEffect(useCallback(() => HomeSearchBridge.setRef(handle), [handle]))
  useEffect(() => () => HomeSearchBridge.clearRef(handle), [handle])
  useEffect(() => {
    const timer = setTimeout(() => void importPanel().catch(() => {}), AFTER_START_UP_MS)
    return () => clearTimeout(timer)
  }, [])

  return Panel && <Panel ref={attach} searchList={HomeSearchBridge.invokeSearchList} />
}

function createLateHandle(onLoad: (panel: Panel) => void) {
  let panel: NewspaperFilterHandle | null = null
  let firstShow: (() => void) | null = null

  const handle: NewspaperFilterHandle = {
    show(seriesCode) {
      if (panel) return panel.show(seriesCode)
      firstShow = () => panel?.show(seriesCode)
      void orElse('HomeFilterPanel', null, async () => onLoad((await importPanel()).NewspaperFilterPanel))
    },
    hide: () => panel?.hide(),
    resetAllData: () => panel?.resetAllData(),
  }
  const attach = (loaded: NewspaperFilterHandle | null) => {
    panel = loaded
    firstShow?.()
    firstShow = null
  }
  return { handle, attach }
}
