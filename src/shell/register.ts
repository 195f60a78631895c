// Takes its place in the browser's history before the navigation writes there.
import '@/platform/backButton'
import { registerRoot } from '@/components/widget/registerRoot'
import { App } from './App'

registerRoot(App)
