// The overlay host wraps every root that is registered after it.
import '@/components/widget/TopView'
import { registerRootComponent } from 'expo'
import { App } from './App'

registerRootComponent(App)
