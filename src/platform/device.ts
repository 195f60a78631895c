import * as Application from 'expo-application'
import Constants from 'expo-constants'
import * as Device from 'expo-device'

export async function getUserAgent(): Promise<string> {
  return (await Constants.getWebViewUserAgentAsync()) ?? ''
}

export const getUniqueId = async (): Promise<string> => Application.getAndroidId()
export const getSystemName = (): string => Device.osName ?? 'Android'
export const getSystemVersion = (): string => Device.osVersion ?? ''
export const getAppVersion = (): string => Application.nativeApplicationVersion ?? ''
/** Android's API level; 0 where there is none. */
export const getApiLevel = (): number => Device.platformApiLevel ?? 0
