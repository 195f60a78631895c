import type { Count, SiteRecord } from '@/base/records'

/** The sites about a lottery. By plain containment, as the services list them. */
export const sitesAbout = (sites: readonly SiteRecord[], gameType?: Count): SiteRecord[] =>
  gameType === undefined ? [] : sites.filter(({ focusGameType }) => focusGameType?.includes(String(gameType)))

/** Groups of so many, in order. */
export const inGroups = <Item>(items: readonly Item[], size: number): Item[][] =>
  Array.from({ length: Math.ceil(items.length / size) }, (_, group) => items.slice(group * size, (group + 1) * size))
