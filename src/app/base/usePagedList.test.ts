import { act, renderHook } from '@testing-library/react-native'
import { usePagedList } from './usePagedList'

type Answer = (rows: string[] | null) => Promise<void>

/** Holds every request until the test answers it. */
async function renderList(question: string | null = 'a6') {
  const asked: string[] = []
  const answers: Answer[] = []
  const view = await renderHook(
    (props: { question: string | null }) =>
      usePagedList<string>(
        props.question,
        (page) => {
          asked.push(`${props.question} ${page}`)
          return new Promise((resolve) => answers.push((rows) => act(async () => resolve(rows))))
        },
        2,
      ),
    { initialProps: { question } },
  )
  return { ...view, asked, answer: (index: number, rows: string[] | null) => answers[index]?.(rows) }
}

test('pages append until a short one, one request at a time; a refresh replaces', async () => {
  const { result, asked, answer } = await renderList()
  expect(result.current.status).toBe('loading')
  await act(async () => result.current.refresh())
  await answer(0, ['1', '2'])
  await act(async () => {
    result.current.loadMore()
    result.current.loadMore()
  })
  expect(result.current.isLoadingMore).toBe(true)
  await answer(1, ['3'])
  await act(async () => result.current.loadMore())
  expect(asked).toEqual(['a6 1', 'a6 2'])
  expect(result.current).toMatchObject({ items: ['1', '2', '3'], hasMore: false, status: 'ready' })

  await act(async () => result.current.refresh())
  expect(result.current).toMatchObject({ items: ['1', '2', '3'], isRefreshing: true })
  await answer(2, ['new', '1'])
  expect(result.current).toMatchObject({ items: ['new', '1'], hasMore: true, isRefreshing: false })
})

test('another question starts anew, and an answer to the old one is dropped', async () => {
  const { result, rerender, asked, answer } = await renderList()
  await rerender({ question: 'hk6' })
  await answer(1, ['hk'])
  await answer(0, ['old', 'old'])
  expect(result.current.items).toEqual(['hk'])
  await rerender({ question: null })
  expect(result.current).toMatchObject({ items: [], status: 'loading' })
  expect(asked).toEqual(['a6 1', 'hk6 1'])
})

test('a failed first page can be tried again; a failed later page keeps the list and its place', async () => {
  const { result, asked, answer } = await renderList()
  await answer(0, null)
  expect(result.current.status).toBe('failed')
  await act(async () => result.current.refresh())
  expect(result.current.status).toBe('loading')
  await answer(1, ['1', '2'])
  await act(async () => result.current.loadMore())
  await answer(2, null)
  expect(result.current).toMatchObject({ items: ['1', '2'], status: 'ready', hasMore: true })
  await act(async () => result.current.loadMore())
  expect(asked.at(-1)).toBe('a6 2')
})
