/** Whole stars for points. The product of a ratio such as 0.29 may lie a hair below the whole number that it is. */
export const starsFor = (points: number, ratio: number): number => Math.floor(Number((points * ratio).toFixed(6)))
