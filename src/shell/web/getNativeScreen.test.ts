import { WEB_URL } from '@/net/serviceUrls'
import { getNativeScreen } from './getNativeScreen'

test.each([
  [`${WEB_URL}/beauty`, true],
  [`${WEB_URL}/beauty/?from=1#top`, true],
  [`${WEB_URL.toUpperCase()}/beauty//`, true],
  [`${WEB_URL}/Beauty`, false],
  [`${WEB_URL}/beauty/12`, false],
  ['https://other.example/beauty', false],
  [`https://other.example?${WEB_URL}/beauty`, false],
  ['/beauty', false],
  ['', false],
])('%s has a screen: %s', (url, expected) => {
  expect(getNativeScreen(url)).toBe(expected ? 'BeautyGallery' : undefined)
})
