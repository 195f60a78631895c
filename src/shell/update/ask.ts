import { showAlert } from '@/platform/alert'

/** A question in a system alert: true when the user agrees. */
export function ask(title: string, message: string, agree: string, decline = '取消'): Promise<boolean> {
  return new Promise((resolve) => {
    showAlert(title, message, [
      { text: decline, style: 'cancel', onPress: () => resolve(false) },
      { text: agree, onPress: () => resolve(true) },
    ])
  })
}

export const messageOf = (error: unknown): string => (error instanceof Error && error.message) || '未知错误'
