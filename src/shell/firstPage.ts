import { lazy, loadAhead } from '@/app/lazy'
import { topTabs } from './topTabs'

export const LazyMainTab = lazy(() => import('./MainTab'))

/** Brings in the code of what the app shows first. Never fails. */
export const loadFirstPage = (): Promise<unknown> => Promise.all([LazyMainTab, topTabs.Home.screen].map(loadAhead))
