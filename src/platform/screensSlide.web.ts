export const screensSlide = false
