import type { Count } from '@/base/records'

/** An animal or a number, as the service's tables hold it. */
export type Option = number | string

export type PlayRule = {
  name?: string
  code: string
  /** The table of options that it draws on. */
  source: string
  min: Count
  max?: Count
}

/** One way to enter a draw. Its stages are picked one after the other. */
export type ContestRule = { id: Count; code: string; name?: string; playRules?: PlayRule[] }

export type ContestStage = PlayRule & { numInfo: Option[]; selectedNumInfo: Option[]; isShowItem: boolean }

/** What a post says of one stage. */
export type ContestPick = { playTypeCode: string; predict: Option[]; gameType?: number }

/** What a post enters the contest with, and the picker's stages, to go on from there. */
export type ContestEntry = { rule: ContestRule | null; picks: ContestPick[]; stages: ContestStage[] }

/** Lists of options by name, and lists that tell the numbers of an animal. */
export type ContestOptionTables = Record<string, unknown>

export const isEntered = (rule: ContestRule, enteredCodes: readonly string[]): boolean =>
  enteredCodes.map(String).includes(String(rule.code))
