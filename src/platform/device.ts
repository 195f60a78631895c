import * as Application from 'expo-application'
import Constants from 'expo-constants'
import * as Device from 'expo-device'

/** Without what no header may hold: the phone's model stands in it, and some are named in Chinese. */
export async function getUserAgent(): Promise<string> {
  return ((await Constants.getWebViewUserAgentAsync()) ?? '').replace(/[^\x20-\x7e]/g, '')
}

export const getUniqueId = async (): Promise<string> => Application.getAndroidId()
export const getSystemName = (): string => Device.osName ?? 'Android'
export const getSystemVersion = (): string => Device.osVersion ?? ''
export const getAppVersion = (): string => Application.nativeApplicationVersion ?? ''
/** Android's API level; 0 where there is none. */
export const getApiLevel = (): number => Device.platformApiLevel ?? 0
