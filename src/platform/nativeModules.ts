import { NativeModules } from 'react-native'

/** One of the app's native modules by name; undefined in a build that lacks it. */
export function findNativeModule<T>(name: string): T | undefined {
  return (NativeModules as Record<string, T | undefined>)[name] ?? undefined
}
