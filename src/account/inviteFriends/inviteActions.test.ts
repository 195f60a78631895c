import type { Svg } from 'react-native-svg'
import { downloadImageToAlbum } from '@/components/widget/downloadImageToAlbum'
import { DVToast } from '@/components/widget/DVToast'
import { copyText } from '@/platform/clipboard'
import { handleCopyLink, handleSaveQRCode } from './inviteActions'

jest.mock('@/components/widget/DVToast', () => ({ DVToast: { toast: jest.fn() } }))
jest.mock('@/components/widget/downloadImageToAlbum', () => ({ downloadImageToAlbum: jest.fn() }))
jest.mock('@/platform/clipboard', () => ({ copyText: jest.fn(async () => true) }))

const toasts = () => jest.mocked(DVToast.toast).mock.calls.map(([text]) => text)
const drawn = { toDataURL: (give: (picture: string) => void) => give('AAAA') } as unknown as Svg
const broken = {
  toDataURL() {
    throw new Error('no view')
  },
} as unknown as Svg

beforeEach(() => jest.clearAllMocks())

test('without a code nothing is copied and nobody is told otherwise', async () => {
  await handleCopyLink('')
  expect(copyText).not.toHaveBeenCalled()
  await handleCopyLink('https://x.example/login?inviter=1')
  expect(toasts()).toEqual(['邀请链接生成失败', '已复制邀请链接'])
})

test.each([
  ['saved', drawn, true, ['已保存二维码到相册']],
  ['not saved, which the album explains', drawn, false, []],
  ['not drawn yet', null, true, ['二维码生成失败']],
  ['not to be read', broken, true, ['保存二维码失败']],
])('a QR code %s', async (_, code, isSaved, toasted) => {
  jest.mocked(downloadImageToAlbum).mockResolvedValue(isSaved)
  await handleSaveQRCode(code)
  expect(toasts()).toEqual(toasted)
})
