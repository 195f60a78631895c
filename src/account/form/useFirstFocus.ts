import { useEffect, useEffectEvent } from 'react'
import type { FormField } from './FormField'
import { fromHere } from './leaving'

/** By then the screen has slid in; a keyboard that rises earlier makes it stumble. */
const SLIDE_MS = 500

/** Puts the cursor into the first empty field of a form that has just opened, unless the user was faster. */
export function useFirstFocus(...fields: FormField[]): void {
  const focusFirst = useEffectEvent(() => {
    if (!fields.some((field) => field.isFocused())) fields.find(({ text }) => text === '')?.focus()
  })
  useEffect(() => {
    const timer = setTimeout(
      fromHere(() => focusFirst()),
      SLIDE_MS,
    )
    return () => clearTimeout(timer)
  }, [])
}
