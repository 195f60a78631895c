/** Ground of what lies over the room's picture: texts stay readable on a white newspaper. */
export const VEIL = 'rgba(26, 27, 28, 0.9)'
