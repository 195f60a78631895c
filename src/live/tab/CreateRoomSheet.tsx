import { useImperativeHandle, useState, type Ref } from 'react'
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { ChatRoomChoice } from '@/components/drawing/ChatRoomChoice'
import { CloseMark } from '@/components/drawing/CloseMark'
import { VoiceRoomChoice } from '@/components/drawing/VoiceRoomChoice'
import { AppOverlayModal } from '@/components/widget/AppOverlayModal'
import { findColor } from '@/components/widget/ColorTheme'
import { IconButton } from '@/components/widget/IconButton'
import { unit } from '@/components/widget/layout'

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
          <Picture width={unit(600)} />
          <Text style={styles.label}>{kind}</Text>
        </TouchableOpacity>
      ))}
    </AppOverlayModal>
  )
}

const CLOSE_SIZE = unit(44)

const styles = StyleSheet.create({
  sheet: {
    alignItems: 'center',
    height: unit(450),
    borderTopLeftRadius: unit(30),
    borderTopRightRadius: unit(30),
    backgroundColor: '#fff',
  },
  header: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'stretch',
    height: unit(80),
    marginBottom: unit(30),
  },
  title: { color: findColor('home_string_0'), fontSize: unit(40), fontWeight: '600' },
  close: { position: 'absolute', top: unit(20), right: unit(24) },
  choice: { alignItems: 'center', justifyContent: 'center', marginBottom: unit(40) },
  label: {
    position: 'absolute',
    color: findColor('home_string_3'),
    fontSize: unit(32),
    fontWeight: 'bold',
  },
})
