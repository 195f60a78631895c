import { act, render } from '@testing-library/react-native'
import { goBack, returnTo } from '@/app/navigation'
import { emitEvent, overlayControl } from '@/base/events'
import { DVToast } from '@/components/widget/DVToast'
import { RoomHop } from './RoomHop'

jest.mock('@/app/navigation', () => ({ goBack: jest.fn(), returnTo: jest.fn() }))

const show = jest.spyOn(overlayControl, 'showOverlayButton')
const toast = jest.spyOn(DVToast, 'toast').mockImplementation()
const hop = (open: () => boolean) => <RoomHop backView="ChatRoomMainView" returnEvent="closeChat" open={open} />

test('opens its target once and leads back at the press of the return area', async () => {
  const open = jest.fn(() => true)
  const { rerender, unmount } = await render(hop(open))
  await rerender(hop(open))
  expect([open.mock.calls.length, show.mock.calls.length]).toEqual([1, 1])
  await act(() => emitEvent('closeVChat', {}))
  expect(returnTo).not.toHaveBeenCalled()
  await act(() => emitEvent('closeChat', {}))
  expect(returnTo).toHaveBeenCalledWith('ChatRoomMainView')
  await unmount()
})

test('leaves at once when there is nothing readable to open', async () => {
  show.mockClear()
  await render(hop(() => false))
  expect([toast.mock.lastCall, jest.mocked(goBack).mock.calls.length, show.mock.calls.length]).toEqual([['数据异常'], 1, 0])
})
