import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { push } from '@/app/navigation'
import type { ScreenProps } from '@/app/screenTable'
import { userStore } from '@/app/UserStore'
import { useTapLimit } from '@/base/limitTaps'
import { findColor } from '@/components/widget/ColorTheme'
import { DVUseInsets, unit } from '@/components/widget/layout'
import { LoadErrorView } from '@/components/widget/LoadErrorView'
import { NavigationBar } from '@/components/widget/NavigationBar'
import { FormRow } from '@/room/FormRow'
import { RoomFaces } from '@/room/RoomFaces'
import type { VoiceRoomRoutes } from '@/voice/room/routes'
import { useVoiceRoom } from './useVoiceRoom'

/** What can be done about a voice room before anybody can speak in it. */
export default function VoiceRoomScreen({ route }: ScreenProps<VoiceRoomRoutes, 'VChatRoomMainView'>) {
  const { roomId, asyncStorageRoomInfoData } = route.params
  const { record: room, status, errorText, refresh } = useVoiceRoom(roomId)
  const { top } = DVUseInsets()
  const open = useTapLimit((errand: () => void) => errand())
  const wasLeft = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (wasLeft.current) refresh()
      return () => void (wasLeft.current = true)
    }, [refresh]),
  )

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <NavigationBar title={room?.title || '语音房'} />
      {status === 'failed' && <LoadErrorView errorText={errorText} onRetry={refresh} />}
      {room && (
        <ScrollView contentContainerStyle={styles.content}>
          <RoomFaces room={room} />
          {room.note ? <Text style={styles.note}>{room.note}</Text> : null}
          <View style={styles.card}>
            {String(room.userId) === userStore.userId && (
              <>
                <FormRow
                  label="语音房资料"
                  onPress={() => open(() => push('VChatRoomSettingView', { type: 'vchat', roomInfo: room, asyncStorageRoomInfoData }))}
                />
                <FormRow label="上传背景图片" onPress={() => open(() => push('VChatRoomSendBackgroundPic', { roomInfo: room }))} />
              </>
            )}
            <FormRow label="成员" onPress={() => open(() => push('VChatRoomUserListView', { roomInfo: room }))} />
            <FormRow
              label="选择图纸"
              onPress={() => open(() => push('VChatRoomChoseNewspaperListView', { roomInfo: room, choseNewspaper: room.issueDetail }))}
            />
          </View>
        </ScrollView>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: findColor('home_bg') },
  content: { gap: unit(20), padding: unit(20) },
  note: { color: findColor('home_string_2'), fontSize: unit(28), lineHeight: unit(40), textAlign: 'center' },
  card: { paddingHorizontal: unit(24), borderRadius: unit(20), backgroundColor: '#fff' },
})
