/** A browser has no such driver, and the toolkit warns when it is asked for one. */
export const useNativeDriver = false
