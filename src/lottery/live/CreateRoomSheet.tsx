import { useImperativeHandle, useState, type Ref } from 'react'
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { ChatRoomChoice } from '@/components/drawing/ChatRoomChoice'
import { CloseMark } from '@/components/drawing/CloseMark'
import { VoiceRoomChoice } from '@/components/drawing/VoiceRoomChoice'
import { AppOverlayModal } from '@/components/widget/AppOverlayModal'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { IconButton } from '@/components/widget/IconButton'
import { calculateResponsiveWidth } from '@/components/widget/layout'

export type RoomKind = '聊天室' | '语音房'
export type CreateRoomSheetHandle = { show: () => void; hide: () => void }

const choices = [
  { kind: '聊天室', Picture: ChatRoomChoice },
  { kind: '语音房', Picture: VoiceRoomChoice },
] as const

type CreateRoomSheetProps = { ref?: Ref<CreateRoomSheetHandle>; clickTypeBtn: (kind: RoomKind) => void }

export function CreateRoomSheet({ ref, clickTypeBtn }: CreateRoomSheetProps) {
  const [isVisible, setVisible] = useState(false)
  const hide = () => setVisible(false)
  useImperativeHandle(ref, () => ({ show: () => setVisible(true), hide }), [])

  const choose = (kind: RoomKind) => {
    clickTypeBtn(kind)
    hide()
  }

  return (
    <AppOverlayModal isVisible={isVisible} onBackdropPress={hide} contentStyle={styles.sheet}>
      <View style={styles.header}>
        <Text style={styles.title}>创建直播</Text>
        <IconButton size={CLOSE_SIZE} label="关闭" onPress={hide} style={styles.close}>
          <CloseMark width={CLOSE_SIZE} />
        </IconButton>
      </View>
      {choices.map(({ kind, Picture }) => (
        <TouchableOpacity key={kind} accessibilityRole="button" activeOpacity={0.7} onPress={() => choose(kind)} style={styles.choice}>
          <Picture width={calculateResponsiveWidth(600)} />
          <Text style={styles.label}>{kind}</Text>
        </TouchableOpacity>
      ))}
    </AppOverlayModal>
  )
}

const CLOSE_SIZE = calculateResponsiveWidth(44)

const styles = StyleSheet.create({
  sheet: {
    alignItems: 'center',
    height: calculateResponsiveWidth(450),
    borderTopLeftRadius: calculateResponsiveWidth(30),
    borderTopRightRadius: calculateResponsiveWidth(30),
    backgroundColor: '#fff',
  },
  header: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'stretch',
    height: calculateResponsiveWidth(80),
    marginBottom: calculateResponsiveWidth(30),
  },
  title: { color: ColorTheme.findColor('home_string_0'), fontSize: calculateResponsiveWidth(40), fontWeight: '600' },
  close: { position: 'absolute', top: calculateResponsiveWidth(20), right: calculateResponsiveWidth(24) },
  choice: { alignItems: 'center', justifyContent: 'center', marginBottom: calculateResponsiveWidth(40) },
  label: {
    position: 'absolute',
    color: ColorTheme.findColor('home_string_3'),
    fontSize: calculateResponsiveWidth(32),
    fontWeight: 'bold',
  },
})
