import { View } from 'react-native'
import { AlertDialog, type AlertViewData } from '@/components/widget/AlertDialog'
import { AppOverlayModal } from '@/components/widget/AppOverlayModal'
import { showCentredToast } from '@/components/widget/CentredToast'
import { DVToast } from '@/components/widget/DVToast'
import { EmojiSheet } from '@/components/widget/EmojiSheet'
import { Loading } from '@/components/widget/Loading'
import { choice, example } from './example'
import { Opener, Screen, Trigger } from './Stage'

const BUSY_MS = 2000

export const overlayExamples = [
  example('DVToast', { kind: choice('show', 'success', 'error'), text: '已复制', duration: 2000 }, ({ kind, text, duration }) => (
    <Trigger label="Show" onPress={() => (kind === 'show' ? DVToast.toast(text, duration) : DVToast[kind](text, duration))} />
  )),
  example('CentredToast', { text: '评论成功' }, ({ text }) => <Trigger label="Show" onPress={() => showCentredToast(text)} />),
  example('Loading', { text: '加载中...' }, ({ text }) => (
    <Trigger
      label="Show for two seconds"
      onPress={() => {
        Loading.show(text)
        setTimeout(Loading.hide, BUSY_MS)
      }}
    />
  )),
  example('AlertDialog', { type: choice('1', '2', '3', '4', '5', '6', '7', '8'), title: '', content: '' }, ({ type, ...texts }) => (
    <Opener>
      {(isOpen, close) => (
        <AlertDialog
          visible={isOpen}
          onClose={close}
          onConfirm={close}
          viewData={{ type: Number(type) as AlertViewData['type'], ...texts }}
        />
      )}
    </Opener>
  )),
  example('AppOverlayModal', { position: choice('bottom', 'center', 'full', 'top'), backdropOpacity: 0.5 }, (modal) => (
    <Screen height={300}>
      <Opener>
        {(isOpen, close) => (
          <AppOverlayModal {...modal} isVisible={isOpen} onBackdropPress={close}>
            <View style={{ borderRadius: 12, backgroundColor: '#fff' }}>
              <Trigger label="Close" onPress={close} />
            </View>
          </AppOverlayModal>
        )}
      </Opener>
    </Screen>
  )),
  example('EmojiSheet', {}, () => (
    <Opener>{(isOpen, close) => isOpen && <EmojiSheet onChoose={showCentredToast} onClose={close} />}</Opener>
  )),
]
