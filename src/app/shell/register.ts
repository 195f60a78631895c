import { registerRoot } from '@/components/widget/registerRoot'
import { App } from './App'

registerRoot(App)
