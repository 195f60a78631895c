import { LogBox } from 'react-native'

export const ignoreLogOverlay = (): void => LogBox.ignoreAllLogs()
