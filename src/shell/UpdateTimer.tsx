import { type ReactElement, useEffect, useState } from 'react'
import { lazy } from '@/app/lazy'
import { orElse } from '@/net/diagnostics'

/** The home tab does without it when its code does not come. */
const UpdateCheck = lazy(() => orElse('UpdateCheck', { default: () => null }, () => import('./update/UpdateCheck')))

const SETTLING_MS = 500

/** Lets the home tab come up before it checks for an update. */
export function UpdateTimer(): ReactElement | null {
  const [isDue, setDue] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), SETTLING_MS)
    return () => clearTimeout(timer)
  }, [])
  return isDue ? <UpdateCheck /> : null
}
