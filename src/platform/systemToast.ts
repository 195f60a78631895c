import { ToastAndroid } from 'react-native'

/** The system's own short message at the bottom of the screen. */
export const showSystemToast = (text: string): void => ToastAndroid.show(text, ToastAndroid.LONG)
