import { StyleSheet, Text, View } from 'react-native'
import { MoneyBag } from '@/components/drawing/MoneyBag'
import { findColor } from '@/components/widget/ColorTheme'
import { DialogButton, dialogStyles } from '@/components/widget/DialogButton'
import { formatNumberWithCommas } from '@/components/widget/formatting'
import { unit } from '@/components/widget/layout'
import { DialogLayer } from './DialogLayer'

type RewardSuccessModalProps = { visible: boolean; username: string; score: number; onConfirm: () => void }

export function RewardSuccessModal({ visible, username, score, onConfirm }: RewardSuccessModalProps) {
  return (
    <DialogLayer visible={visible}>
      <View style={[dialogStyles.card, styles.card]}>
        <MoneyBag width={unit(100)} />
        <Text style={styles.title}>打赏成功</Text>
        <View style={styles.line}>
          <Text style={styles.text}>打赏</Text>
          <Text numberOfLines={1} style={styles.name}>
            {username}
          </Text>
        </View>
        <Text style={styles.score}>{formatNumberWithCommas(score)}积分</Text>
        <Text style={styles.text}>感谢你的支持和打赏</Text>
        <DialogButton kind="close" label="确定" onPress={onConfirm} />
      </View>
    </DialogLayer>
  )
}

const styles = StyleSheet.create({
  card: { gap: unit(20), padding: unit(48) },
  title: { color: findColor('home_string_0'), fontSize: unit(38), fontWeight: '600' },
  line: { flexDirection: 'row', gap: unit(12), maxWidth: '100%' },
  text: { color: findColor('home_string_2'), fontSize: unit(28), lineHeight: unit(40) },
  name: { flexShrink: 1, color: findColor('btn_text_chose'), fontSize: unit(28), lineHeight: unit(40) },
  score: { color: findColor('home_string_sp'), fontSize: unit(44), fontWeight: '600' },
})
