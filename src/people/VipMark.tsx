import type { Count } from '@/base/records'
import { VipLevelBadge } from '@/components/widget/VipLevelBadge'

const HIGHEST_MARK = 9

/** The level beside a name. Levels above the highest mark wear that one. */
export const VipMark = ({ level }: { level?: Count }) =>
  Number(level) > 0 ? <VipLevelBadge level={String(Math.min(HIGHEST_MARK, Number(level)))} /> : null
