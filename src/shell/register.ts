// Takes its place in the browser's history before the navigation writes there.
import '@/platform/backButton'
import { registerRoot } from '@/components/widget/registerRoot'
import { App } from './App'
import { startUpAhead } from './startUp'

// The first answers are on their way while React sets out.
startUpAhead()
registerRoot(App)
