import { LayoutAnimation } from 'react-native'

/** Android animates layout by itself on the new architecture; nothing to switch on. */
export const enableLayoutAnimation = (): void => {}

/** Animates the next layout change. */
export const animateNextLayout = (): void => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut)
