import type { AnyList } from '@/mine/lists/ListSource'

/** A main tab of a profile page, with the lists under it. */
export type ProfileTab = { label: string; lists: readonly AnyList[] }

/** Which list shows: the places of its main tab and of itself. */
export type ShownList = { tab: number; list: number }
