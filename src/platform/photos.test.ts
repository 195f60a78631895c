import { ImageManipulator } from 'expo-image-manipulator'
import { launchImageLibraryAsync } from 'expo-image-picker'
import { compressPhoto, pickPhotos } from './photos'

jest.mock('expo-image-manipulator', () => ({ ImageManipulator: { manipulate: jest.fn() }, SaveFormat: { JPEG: 'jpeg' } }))
jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }))

test('no more photos come than may be chosen', async () => {
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ assets: ['a', 'b', 'c'].map((uri) => ({ uri })) } as never)
  expect((await pickPhotos(2)).map(({ uri }) => uri)).toEqual(['a', 'b'])
})

test('photos are unpacked small and one after the other, also after one that is damaged', async () => {
  let held = 0
  const most: number[] = []
  const shared = (methods: object) => {
    most.push(++held)
    return { ...methods, release: () => void held-- }
  }
  jest.mocked(ImageManipulator.manipulate).mockImplementation((uri) => {
    const saveAsync = async () => ({ uri: `${uri}.jpg`, width: 1280, height: 960 })
    const renderAsync = async () => (uri === 'b' ? Promise.reject(new Error('damaged')) : shared({ saveAsync }))
    return shared({ renderAsync }) as never
  })
  const photo = { width: 4000, height: 3000, type: 'image/heic', name: 'x' }
  const copies = await Promise.allSettled(['a', 'b', 'c'].map((uri) => compressPhoto({ ...photo, uri }, 0.8, 1280)))

  const copy = { ...photo, width: 1280, height: 960, type: 'image/jpeg' }
  expect(copies).toMatchObject([
    { value: { ...copy, uri: 'a.jpg' } },
    { reason: new Error('damaged') },
    { value: { ...copy, uri: 'c.jpg' } },
  ])
  expect(jest.mocked(ImageManipulator.manipulate)).toHaveBeenCalledWith('a', { maxWidth: 1280 })
  expect([Math.max(...most), held]).toEqual([2, 0])
})
