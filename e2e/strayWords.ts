/** What a template writes in place of a value that isn't there, or is none. */
export const strayWords = /undefined|null|NaN|\[object Object\]/
