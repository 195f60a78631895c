import { Alert } from 'react-native'
import type { AlertButton } from './types'

/** The system's alert. Without buttons it has one, 确定. */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = [{ text: '确定' }]): void {
  Alert.alert(title, message, buttons)
}
