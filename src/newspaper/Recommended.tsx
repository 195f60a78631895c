import { DetailHeading } from '@/comments/DetailHeading'
import { RecommendedExpertsStrip } from '@/people/RecommendedExpertsStrip'
import { RecommendedPapersStrip } from './RecommendedPapersStrip'

/** Under a detail. The strip asks once, for the lottery that it opened with; without one, for the chosen lottery. */
export const RecommendedPapers = ({ gameCode = '' }: { gameCode?: string }) => (
  <RecommendedPapersStrip key={gameCode} dataLotteryType={gameCode} heading={<DetailHeading text="推荐图纸" />} />
)

export const RecommendedPeople = () => <RecommendedExpertsStrip heading={<DetailHeading text="推荐大牛" />} />
