import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { ScrollView } from 'react-native'
import type { NewspaperLetterSection } from '@/search/letterIndex'
import { letterRowsOf } from './letterRows'
import { NewspaperLetterList } from './NewspaperLetterList'

jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ top: 0, bottom: 0 }) }))

const SCREEN = 600

const index: NewspaperLetterSection[] = [...'ABCDEFGH'].map((title) => ({
  title,
  data: Array.from({ length: 30 }, (_, place) => ({ id: `${title}${place}` })),
}))

test('behind what a text has found, the whole index stands at the same letter', async () => {
  jest.useFakeTimers()
  // A phone scrolls before it draws, and gets no further than what was there.
  const list = { end: 0, offset: 0 }
  const scroller = ScrollView.prototype as unknown as { scrollTo: (place: { y: number }) => void }
  jest.spyOn(scroller, 'scrollTo').mockImplementation(({ y }) => void (list.offset = Math.min(y, list.end)))
  const draw = async (sections: NewspaperLetterSection[]) => {
    const element = <NewspaperLetterList sectionData={sections} isFound={sections !== index} onResultItemPress={() => {}} />
    await (list.end ? screen.rerender(element) : render(element))
    const tellPlace = () =>
      fireEvent.scroll(screen.getAllByRole('link')[0]!, {
        nativeEvent: { contentOffset: { x: 0, y: list.offset }, layoutMeasurement: { width: 300, height: SCREEN } },
      })
    await tellPlace()
    list.end = letterRowsOf(sections).height - SCREEN
    await act(() => jest.advanceTimersByTime(20))
    await tellPlace()
  }

  await draw(index.slice(6, 7))
  await draw(index)
  expect(list.offset).toBe(letterRowsOf(index).letters.get('G'))
  expect(screen.getByLabelText('字母 G (当前选中)')).toBeOnTheScreen()
  expect(screen.getByLabelText('Section G')).toBeOnTheScreen()
})
