import { PermissionsAndroid, type Permission } from 'react-native'
import type { PermissionName, PermissionState } from './types'

const names: Record<PermissionName, Permission> = {
  camera: 'android.permission.CAMERA',
  microphone: 'android.permission.RECORD_AUDIO',
  mediaImages: 'android.permission.READ_MEDIA_IMAGES',
  writeStorage: 'android.permission.WRITE_EXTERNAL_STORAGE',
  notifications: 'android.permission.POST_NOTIFICATIONS',
}

/** Android tells "blocked" only in answer to a request, so the answer is kept. */
const blocked = new Set<PermissionName>()

export const hasPermission = (name: PermissionName): Promise<boolean> => PermissionsAndroid.check(names[name])

/** What is known without asking the user. */
export async function checkPermission(name: PermissionName): Promise<PermissionState> {
  if (await hasPermission(name)) return 'granted'
  return blocked.has(name) ? 'blocked' : 'denied'
}

/** Asks the user where the system allows asking; "blocked" can only be changed in the app's settings. */
export async function requestPermission(name: PermissionName): Promise<PermissionState> {
  const answer = await PermissionsAndroid.request(names[name])
  if (answer === PermissionsAndroid.RESULTS.GRANTED) return 'granted'
  if (answer !== PermissionsAndroid.RESULTS.NEVER_ASK_AGAIN) return 'denied'
  blocked.add(name)
  return 'blocked'
}
