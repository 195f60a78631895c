import { DetailHeading } from '@/comments/DetailHeading'
import { RecommendedExpertsStrip } from '@/people/RecommendedExpertsStrip'
import { RecommendedPapersStrip } from './RecommendedPapersStrip'

/** Under a detail. The strip asks once, for the lottery that it opened with; without one, for the chosen lottery. */
export const RecommendedPapers = ({ gameCode = '' }: { gameCode?: string }) => (
  <>
    <DetailHeading text="推荐图纸" />
    <RecommendedPapersStrip key={gameCode} dataLotteryType={gameCode} />
  </>
)

export const RecommendedPeople = () => (
  <>
    <DetailHeading text="推荐大牛" />
    <RecommendedExpertsStrip />
  </>
)
