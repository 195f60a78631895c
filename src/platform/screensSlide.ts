/** Whether a screen slides in over the former one, which shows until it stands. */
export const screensSlide = true
