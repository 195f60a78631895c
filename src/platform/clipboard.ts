import * as Clipboard from 'expo-clipboard'

/** True when the text is on the clipboard. */
export const copyText = (text: string): Promise<boolean> => Clipboard.setStringAsync(text).catch(() => false)
