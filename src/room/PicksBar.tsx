import { observer } from 'mobx-react-lite'
import { useTapLimit } from '@/base/limitTaps'
import { ResetBar } from '@/components/widget/ResetBar'
import type { Picks } from './Picks'

type PicksBarProps<Item> = {
  picks: Picks<Item>
  /** Whether "提交" waits for a choice. */
  needsChoice: boolean
  onSubmit: (chosen: readonly Item[]) => void
}

const SUBMIT_PAUSE_MS = 2000

/** The foot of a picker. It follows the choice by itself, so that a tap draws no more than it changes. */
export const PicksBar = observer(function PicksBar<Item>({ picks, needsChoice, onSubmit }: PicksBarProps<Item>) {
  const submit = useTapLimit(() => onSubmit(picks.list), SUBMIT_PAUSE_MS)
  const hasChoice = picks.list.length > 0
  return <ResetBar onReset={picks.clear} title="提交" onConfirm={submit} canConfirm={hasChoice || !needsChoice} isLit={hasChoice} />
})
