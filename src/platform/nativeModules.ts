import { requireOptionalNativeModule } from 'expo'
import { NativeModules } from 'react-native'

/** One of the app's native modules by name, of React Native's kind or of Expo's; undefined in a build that lacks it. */
export function findNativeModule<T>(name: string): T | undefined {
  return (NativeModules as Record<string, T | undefined>)[name] ?? requireOptionalNativeModule<T>(name) ?? undefined
}
