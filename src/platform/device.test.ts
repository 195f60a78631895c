import Constants from 'expo-constants'
import { getUserAgent } from './device'

test('a phone with a Chinese name still sends a header that every client takes', async () => {
  jest.spyOn(Constants, 'getWebViewUserAgentAsync').mockResolvedValue('Dalvik/2.1.0 (Linux; U; Android 9; P98 4G八核版 Build/PPR1)')
  expect(await getUserAgent()).toBe('Dalvik/2.1.0 (Linux; U; Android 9; P98 4G Build/PPR1)')
})
