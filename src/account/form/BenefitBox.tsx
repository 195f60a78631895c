import { StyleSheet, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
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
    height: unit(272),
    borderWidth: 1,
    borderColor: findColor('btn_border_chose'),
    borderRadius: unit(20),
    overflow: 'hidden',
  },
})
