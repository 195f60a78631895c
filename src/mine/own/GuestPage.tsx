import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { mineStore } from '@/mine/MineStore'
import { ProfilePage } from '@/mine/profile/ProfilePage'
import { MineHeaderLoggedOut } from './MineHeaderLoggedOut'
import { guestTabs } from './ownTabs'

/** What somebody without an account has on this device. */
export function GuestPage() {
  useFocusEffect(useCallback(() => void mineStore.resourceCntRequest(), []))
  return <ProfilePage owner="" tabs={guestTabs} header={<MineHeaderLoggedOut />} />
}
