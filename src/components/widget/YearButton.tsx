import { Chip, type ChipLook } from './Chip'
import { findColor } from './ColorTheme'

const selected: ChipLook = {
  fill: [findColor('btn_gradient_chose_start'), findColor('btn_gradient_chose_end')],
  border: findColor('btn_border_chose'),
  color: findColor('btn_text_chose'),
  fontWeight: '600',
}
const plain: ChipLook = {
  fill: [findColor('home_topNavigation_bg'), findColor('home_topNavigation_bg')],
  border: findColor('lottery_history_yearButton_notChose_border'),
  color: findColor('home_string_0'),
  fontWeight: '400',
}

type YearButtonProps = {
  year: string | number
  isSelected: boolean
  onPress: () => void
  /** Design units. */
  width?: number
  height?: number
}

export function YearButton({ year, isSelected, onPress, width = 140, height = 60 }: YearButtonProps) {
  const colours = isSelected ? selected : plain
  return (
    <Chip {...colours} label={`${year}年`} isSelected={isSelected} onPress={onPress} width={width} height={height} radius={height / 2} />
  )
}
