import { save, STORED_KEYS } from '@/base/storage'
import { loadGuestReads, markReadByGuest } from './guestReads'

it('keeps what a guest has read, each once, also when two marks follow each other', async () => {
  save(STORED_KEYS.localReadData, 'no list')
  expect(await loadGuestReads()).toEqual(new Set())
  await Promise.all([markReadByGuest(['1', '2']), markReadByGuest(['2', '3'])])
  expect(await loadGuestReads()).toEqual(new Set(['1', '2', '3']))
})
