import { useState } from 'react'
import { AlertWindow, type AlertDialogProps } from './dialog/AlertWindow'
import { useBackButton } from './useBackButton'

export type { AlertDialogProps, AlertViewData } from './dialog/AlertWindow'

/** The app's one dialog for questions and notices. Its owner shows and hides it. */
export function AlertDialog({ visible, onClose, ...texts }: AlertDialogProps) {
  useBackButton(visible ? (onClose ?? ignore) : undefined)
  // Most dialogs are never seen, and even a hidden window has its price.
  const [hasShown, setHasShown] = useState(visible)
  if (visible && !hasShown) setHasShown(true)
  return hasShown ? <AlertWindow visible={visible} onClose={onClose} {...texts} /> : null
}

const ignore = () => {}
