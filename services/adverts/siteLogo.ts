import { dice } from '../base/dice.ts'

const colours = ['#d7262b', '#1f6fc4', '#179149', '#b4560a', '#8a1a6b', '#0f8b8d']

export const siteLogo = (name: string | undefined): string | undefined =>
  name &&
  `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240" font-family="Noto Sans SC" font-weight="900" text-anchor="middle" fill="#fff">
<rect width="240" height="240" rx="48" fill="${dice(name).pick(colours)}"/><circle cx="200" cy="30" r="90" fill-opacity=".14"/>
<text x="120" y="156" font-size="98">${name.slice(0, 2)}</text></svg>`

/** The wide picture of a platform whose trades are guaranteed. */
export function siteBanner(site: readonly [name: string, line: string] | undefined): string | undefined {
  if (!site) return undefined
  const [name, line] = site
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1420" height="338" font-family="Noto Sans SC" fill="#fff">
<rect width="1420" height="338" fill="${dice(name).pick(colours)}"/>
<circle cx="1180" cy="180" r="260" fill-opacity=".12"/><circle cx="1180" cy="180" r="180" fill-opacity=".14"/>
<path d="M1180 70L1276 104V176C1276 234 1236 274 1180 296C1124 274 1084 234 1084 176V104Z" fill-opacity=".94"/>
<path d="M1132 180L1168 216L1230 150" fill="none" stroke="#2fae5b" stroke-width="22" stroke-linecap="round" stroke-linejoin="round"/>
<text x="80" y="166" font-size="92" font-weight="900">${name}</text><text x="84" y="244" font-size="42">${line}</text></svg>`
}
