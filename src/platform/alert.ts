import { Alert } from 'react-native'
import type { AlertButton } from './types'

/** The system's alert. Without buttons it has one, 确定. One that a newer alert pushes aside counts as cancelled. */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = [{ text: '确定' }]): void {
  Alert.alert(title, message, buttons, { onDismiss: buttons.find(({ style }) => style === 'cancel')?.onPress })
}
