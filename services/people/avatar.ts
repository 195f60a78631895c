import { zodiacHead } from '../components/zodiacHead.ts'

const grounds = ['#ffd9a0', '#bfe3d0', '#c9d8f5', '#f6c9c4']

export const AVATAR_COUNT = 12 * grounds.length

export function avatar(number: number): string | undefined {
  if (!(number >= 1 && number <= AVATAR_COUNT)) return undefined
  const ground = grounds[Math.floor((number - 1) / 12)]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240" viewBox="0 0 100 100"><rect width="100" height="100" fill="${ground}"/>${zodiacHead(number - 1, 11, 13, 78)}</svg>`
}
