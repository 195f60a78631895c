import { renderHook } from '@testing-library/react-native'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { useListScroll } from './FloatingPlace'

test('the button is hidden after the user has scrolled down, but not after the app has', async () => {
  const { result } = await renderHook(useListScroll)
  const { onScroll, noteJump, isScrollingDown } = result.current
  const scrollTo = (y: number) => {
    onScroll({ nativeEvent: { contentOffset: { x: 0, y } } } as NativeSyntheticEvent<NativeScrollEvent>)
    return isScrollingDown.get()
  }
  expect([scrollTo(100), scrollTo(50), scrollTo(200)]).toEqual([true, false, true])
  noteJump(400)
  // The browser rounds the position.
  expect([isScrollingDown.get(), scrollTo(399.5), scrollTo(500), scrollTo(0)]).toEqual([false, false, true, false])
})
