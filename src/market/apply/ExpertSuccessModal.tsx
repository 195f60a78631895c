import { StyleSheet, Text, View } from 'react-native'
import { CloseMark } from '@/components/drawing/CloseMark'
import { Firework } from '@/components/drawing/Firework'
import { findColor } from '@/components/widget/ColorTheme'
import { DialogButton, dialogStyles } from '@/components/widget/DialogButton'
import { IconButton } from '@/components/widget/IconButton'
import { unit } from '@/components/widget/layout'
import { DialogLayer } from '@/market/DialogLayer'

export const ExpertSuccessModal = ({ visible, onConfirm }: { visible: boolean; onConfirm: () => void }) => (
  <DialogLayer visible={visible} onBackButton={onConfirm}>
    <View accessibilityRole="alert" style={[dialogStyles.card, styles.card]}>
      <IconButton size={unit(44)} label="关闭" onPress={onConfirm} style={styles.close}>
        <CloseMark width={unit(44)} />
      </IconButton>
      <Firework width={unit(200)} />
      <Text style={styles.title}>恭喜你成为专家</Text>
      <Text style={styles.text}>成为专家后，可以发布心水灵感，赚取卖料收益和用户打赏收益！</Text>
      <DialogButton kind="close" label="确认" onPress={onConfirm} />
    </View>
  </DialogLayer>
)

const styles = StyleSheet.create({
  card: { gap: unit(24), padding: unit(48) },
  close: { position: 'absolute', top: unit(24), right: unit(24) },
  title: { color: findColor('home_string_0'), fontSize: unit(38), fontWeight: '600' },
  text: { color: findColor('home_string_2'), fontSize: unit(28), lineHeight: unit(44), textAlign: 'center' },
})
