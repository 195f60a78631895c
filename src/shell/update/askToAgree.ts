import { showAlert } from '@/platform/alert'

/** A question in a system alert: true when the user agrees. */
export function askToAgree(title: string, message: string, agree: string, decline = '取消'): Promise<boolean> {
  return new Promise((resolve) => {
    showAlert(title, message, [
      { text: decline, style: 'cancel', onPress: () => resolve(false) },
      { text: agree, onPress: () => resolve(true) },
    ])
  })
}
