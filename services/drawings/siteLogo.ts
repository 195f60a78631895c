import { dice } from '../dice.ts'

const colours = ['#d7262b', '#1f6fc4', '#179149', '#b4560a', '#8a1a6b', '#0f8b8d']

export const siteLogo = (name: string | undefined): string | undefined =>
  name &&
  `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240" font-family="Noto Sans SC" font-weight="900" text-anchor="middle" fill="#fff">
<rect width="240" height="240" rx="48" fill="${dice(name).pick(colours)}"/><circle cx="200" cy="30" r="90" fill-opacity=".14"/>
<text x="120" y="156" font-size="98">${name.slice(0, 2)}</text></svg>`
