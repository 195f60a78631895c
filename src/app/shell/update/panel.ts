import { StyleSheet } from 'react-native'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'

/** The white box that dialog and progress view share. */
export const panel = StyleSheet.create({
  box: {
    alignItems: 'center',
    width: calculateResponsiveWidth(640),
    paddingVertical: calculateResponsiveWidth(50),
    paddingHorizontal: calculateResponsiveWidth(40),
    borderRadius: calculateResponsiveWidth(24),
    backgroundColor: '#fff',
  },
  title: {
    marginBottom: calculateResponsiveWidth(30),
    color: ColorTheme.findColor('home_string_0'),
    fontSize: calculateResponsiveWidth(38),
    fontWeight: '600',
  },
})
