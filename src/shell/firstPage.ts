import { lazy, loadAhead } from '@/app/lazy'
import MainTab from './MainTab'
import { topTabs } from './topTabs'

// Its code lies in the app's first file, and runs when it is asked for: each start would wait for a file of its own.
export const LazyMainTab = lazy(async () => ({ default: MainTab }))

/** Runs the code of what the app shows first. Never fails. */
export const loadFirstPage = (): Promise<unknown> => Promise.all([LazyMainTab, topTabs.Home.screen].map(loadAhead))
