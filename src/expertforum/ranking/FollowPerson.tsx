import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { Pressable } from 'react-native'
import { userStore } from '@/app/UserStore'
import { FollowButton } from '@/components/drawing/FollowButton'
import { unit } from '@/components/widget/layout'
import type { ShownFollows } from './ShownFollows'

/** Stands beside those whom the user does not follow yet. */
export const FollowPerson = observer(function FollowPerson({ userId, follows }: { userId: string; follows: ShownFollows }) {
  useEffect(() => follows.want(userId), [follows, userId])
  if (String(userId) === userStore.userId || follows.flagOf(userId) !== 'n') return null
  return (
    <Pressable accessibilityRole="button" accessibilityLabel="关注" hitSlop={10} onPress={() => follows.follow(userId)}>
      <FollowButton width={unit(120)} />
    </Pressable>
  )
})
