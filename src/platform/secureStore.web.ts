/** A browser has no keystore: tokens live as long as the tab's session and never reach the disk's local storage. */
export const secureStore = {
  get: async (key: string): Promise<string | null> => sessionStorage.getItem(`secure:${key}`),
  set: async (key: string, value: string): Promise<void> => sessionStorage.setItem(`secure:${key}`, value),
  delete: async (key: string): Promise<void> => sessionStorage.removeItem(`secure:${key}`),
}
