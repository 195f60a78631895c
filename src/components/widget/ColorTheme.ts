import { TemplateConfig } from '@/base/templateConfig'
import { templateColours, themeColours, type ColorName } from './themeColours'

const UNKNOWN_COLOR = '#000000'

export function findColor(name: ColorName): string {
  try {
    const { template, templateStyle } = TemplateConfig.uat
    const style = templateColours[template]?.find((entry) => entry.name === templateStyle)
    const override = style?.components.find((entry) => entry.name === name)
    if (override) return override.color
    if (Object.hasOwn(themeColours, name)) return themeColours[name]
    console.info('findColor 找不到color')
  } catch (error) {
    console.error('findColor error:', error)
  }
  return UNKNOWN_COLOR
}

export const ColorTheme = { findColor }
