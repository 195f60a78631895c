import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { useMembersOnly } from './useMembersOnly'
import { userStore } from './UserStore'

type MembersOnlyProps = { screenKey: string; children: ReactNode }

/** Holds a screen back while nobody is logged in. It begins after the login, and so loads by itself. */
export const MembersOnly = observer(function MembersOnly({ screenKey, children }: MembersOnlyProps) {
  return userStore.isLogin ? children : <Gate screenKey={screenKey} />
})

function Gate({ screenKey }: { screenKey: string }) {
  useMembersOnly(screenKey)
  return null
}
