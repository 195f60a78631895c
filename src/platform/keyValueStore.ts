import AsyncStorage from '@react-native-async-storage/async-storage'

/** Texts that outlive the process. Absent keys read as null. */
export const plainStore = {
  // getItem gives null for a stored empty text too.
  get: async (key: string): Promise<string | null> => (await AsyncStorage.multiGet([key]))[0]?.[1] ?? null,
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  delete: (key: string): Promise<void> => AsyncStorage.removeItem(key),
  clear: (): Promise<void> => AsyncStorage.clear(),
}
