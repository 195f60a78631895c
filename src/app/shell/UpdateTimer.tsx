import { lazy, type ReactElement, Suspense, useEffect, useState } from 'react'

const UpdateCheck = lazy(() => import('./update/UpdateCheck'))

const SETTLING_MS = 500

/** Lets the home tab come up before it checks for an update. */
export function UpdateTimer(): ReactElement | null {
  const [isDue, setDue] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setDue(true), SETTLING_MS)
    return () => clearTimeout(timer)
  }, [])
  return isDue ? (
    <Suspense>
      <UpdateCheck />
    </Suspense>
  ) : null
}
