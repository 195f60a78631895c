import { memo } from 'react'
import { DrawLine, PredictionCard } from '@/market/PredictionCard'
import type { ExpertPrediction } from './useExpert'

type ExpertPredictionCellProps = { prediction: ExpertPrediction; onOpen: (prediction: ExpertPrediction) => void }

/** One that is on sale shows its price and the expert's record. */
export const ExpertPredictionCell = memo(function ExpertPredictionCell({ prediction, onOpen }: ExpertPredictionCellProps) {
  const { isHit, openDate, gameName, title, saleCount, record } = prediction
  return (
    <PredictionCard
      heading={<DrawLine isHit={isHit} openDate={openDate} subject={gameName} />}
      title={title}
      views={`查看数: ${saleCount ?? ''}`}
      sale={record && prediction}
      record={record}
      onPress={() => onOpen(prediction)}
    />
  )
})
