import { RewardModal } from './RewardModal'
import { RewardSuccessModal } from './RewardSuccessModal'
import type { Tip } from './useTip'

/** The sheet and the thanks of a tip, for any screen with a button "打赏". `nickname` is who gets it. */
export function TipSheets({ tip, nickname = '' }: { tip: Tip; nickname?: string }) {
  return (
    <>
      <RewardModal
        visible={tip.isOpen}
        limits={tip.limits}
        hasFailed={tip.hasFailed}
        onRetry={tip.refresh}
        onClose={tip.close}
        onReward={tip.send}
      />
      <RewardSuccessModal visible={tip.given !== null} username={nickname} score={tip.given ?? 0} onConfirm={tip.thank} />
    </>
  )
}
