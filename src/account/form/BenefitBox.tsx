import { StyleSheet, View } from 'react-native'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import { SwiperComponent } from './SwiperComponent'

export function BenefitBox() {
  return (
    <View style={styles.box}>
      <SwiperComponent />
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    height: calculateResponsiveWidth(272),
    borderWidth: 1,
    borderColor: ColorTheme.findColor('btn_border_chose'),
    borderRadius: calculateResponsiveWidth(20),
    overflow: 'hidden',
  },
})
