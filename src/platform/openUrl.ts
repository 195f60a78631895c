import { Linking } from 'react-native'

/** Opens an address outside the app; fails when nothing can open it. */
export const openUrl = async (url: string): Promise<void> => {
  await Linking.openURL(url)
}

export const openAppSettings = (): Promise<void> => Linking.openSettings()
