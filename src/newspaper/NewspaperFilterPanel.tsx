import { useImperativeHandle, useState, type Ref } from 'react'
import type { NewspaperFilter, NewspaperFilterHandle } from '@/app/HomeSearchBridge'
import { AppOverlayModal } from '@/components/widget/AppOverlayModal'

export type FilterSections = { issue?: boolean; color?: boolean; tag?: boolean; showAllSeries?: boolean }

export type NewspaperFilterPanelProps = {
  ref?: Ref<NewspaperFilterHandle>
  /** Gets the confirmed choice, null when it names no series. */
  searchList: (result: NewspaperFilter) => void
  whichShowParams?: FilterSections
}

/** Bottom panel that narrows the newspapers of the chosen lottery. Mount it over the whole screen. */
export function NewspaperFilterPanel({ ref }: NewspaperFilterPanelProps) {
  const [isShown, setShown] = useState(false)
  useImperativeHandle(ref, () => ({ show: () => setShown(true), hide: () => setShown(false), resetAllData: () => {} }), [])
  return <AppOverlayModal isVisible={isShown} onBackdropPress={() => setShown(false)} />
}
