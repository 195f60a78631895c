import { memo } from 'react'
import { DrawLine, PredictionCard } from '@/market/PredictionCard'
import type { ExpertPrediction } from './useExpert'

type ExpertPredictionCellProps = {
  prediction: ExpertPrediction
  /** The expert's record stands once, not under each of his predictions. */
  hasRecord: boolean
  onOpen: (prediction: ExpertPrediction) => void
}

/** One that is on sale shows its price. */
export const ExpertPredictionCell = memo(function ExpertPredictionCell({ prediction, hasRecord, onOpen }: ExpertPredictionCellProps) {
  const { isHit, openDate, gameName, title, saleCount, record } = prediction
  return (
    <PredictionCard
      heading={<DrawLine isHit={isHit} openDate={openDate} subject={gameName} />}
      title={title}
      views={`查看数: ${saleCount ?? ''}`}
      sale={record && prediction}
      record={hasRecord ? record : undefined}
      onPress={() => onOpen(prediction)}
    />
  )
})
