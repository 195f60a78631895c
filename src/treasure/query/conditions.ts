/** What the partner looks for: `searchKey` is the kind's number, `searchValue` up to three values with commas between them. */
export type QueryCondition = { searchKey: number; searchValue: string }

export type ConditionOption = { key: string; label: string }

export type ConditionKind = {
  key: number
  label: string
  /** 3 in the order in which they were chosen, or 1. */
  maxSelections: number
  columnCount: number
  /** Design units. */
  optionWidth: number
  options: readonly ConditionOption[]
}

const named = (...names: string[]): ConditionOption[] => names.map((name) => ({ key: name, label: name }))

/** Keys are "01" and so on. */
const counted = (count: number, labelOf: (number: number) => string): ConditionOption[] =>
  Array.from({ length: count }, (_, index) => ({ key: String(index + 1).padStart(2, '0'), label: labelOf(index + 1) }))

const TAILS = 6

const numbers: ConditionKind = { key: 1, label: '数字', maxSelections: 3, columnCount: 6, optionWidth: 105, options: counted(49, String) }

export const conditionKinds: readonly ConditionKind[] = [
  numbers,
  {
    key: 2,
    label: '生肖',
    maxSelections: 3,
    columnCount: 6,
    optionWidth: 105,
    options: named('鼠', '牛', '虎', '兔', '龙', '蛇', '马', '羊', '猴', '鸡', '狗', '猪'),
  },
  { key: 3, label: '五行', maxSelections: 1, columnCount: 5, optionWidth: 129, options: named('金', '木', '水', '火', '土') },
  { key: 4, label: '波色', maxSelections: 1, columnCount: 3, optionWidth: 226, options: named('红波', '蓝波', '绿波') },
  { key: 5, label: '家野', maxSelections: 1, columnCount: 2, optionWidth: 347, options: named('家禽', '野兽') },
  {
    key: TAILS,
    label: '尾数',
    maxSelections: 1,
    columnCount: 5,
    optionWidth: 129,
    options: counted(10, (number) => `${number - 1}尾`),
  },
]

/** The keys are in the order in which they were chosen. */
export type ConditionChoice = { kind: ConditionKind; chosen: readonly string[] }

export const nothingChosen: ConditionChoice = { kind: numbers, chosen: [] }

/** A single choice moves to the new option; of several, a second tap takes one back, and no more fit than there may be. */
export function chooseOption({ kind, chosen }: ConditionChoice, key: string): ConditionChoice {
  if (kind.maxSelections === 1) return { kind, chosen: [key] }
  if (chosen.includes(key)) return { kind, chosen: chosen.filter((other) => other !== key) }
  return { kind, chosen: chosen.length < kind.maxSelections ? [...chosen, key] : chosen }
}

/** A tail's key is one more than its digit. */
export const conditionOf = ({ kind, chosen }: ConditionChoice): QueryCondition => ({
  searchKey: kind.key,
  searchValue: (kind.key === TAILS ? chosen.map((key) => String(Number(key) - 1)) : chosen).join(),
})
