import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { push } from '@/app/navigation'
import { useTapLimit } from '@/base/limitTaps'
import { BoardScreen } from '@/campaign/BoardScreen'
import { CurrentPublishUsers } from '@/campaign/CurrentPublishUsers'
import { BadgePill, ExpertCell } from '@/campaign/ExpertCell'
import { pastTwoYears } from '@/campaign/issues'
import { findColor } from '@/components/widget/ColorTheme'
import type { ChampionRecord } from '@/market/types'
import { ChampionIssueSheet } from './ChampionIssueSheet'
import { useChampions } from './useChampions'

const PRESS_PAUSE_MS = 500

/** Who was right in an issue. */
export default observer(function ChampionsScreen() {
  const { draw, list, shownIssue, shownYear, isNarrowed, setNarrowed, pick } = useChampions()
  const [isPicking, setPicking] = useState(false)
  const act = useTapLimit((action: () => void) => action(), PRESS_PAUSE_MS)
  return (
    <BoardScreen
      title="历史冠军"
      onSearch={() => act(() => push('ExpertSearchScreen'))}
      filter={
        <CurrentPublishUsers
          nextIssue={draw?.nextShortIssue}
          isOn={isNarrowed}
          onFilterChange={(isOn) => act(() => setNarrowed(isOn))}
          currentIssue={shownIssue}
          onHandleIssueChange={() => act(() => setPicking(true))}
        />
      }
      list={list}
      renderItem={renderChampion}
    >
      <ChampionIssueSheet
        visible={isPicking}
        years={pastTwoYears(draw ?? {})}
        shown={{ issue: shownIssue, year: shownYear }}
        onIssueSelect={(issue) => act(() => pick(issue))}
        onClose={() => setPicking(false)}
      />
    </BoardScreen>
  )
})

const renderChampion = (expert: ChampionRecord) => (
  <ExpertCell expert={expert} badge={<BadgePill color={findColor('btn_border_chose')}>{expert.predictionTypeName}</BadgePill>} />
)
