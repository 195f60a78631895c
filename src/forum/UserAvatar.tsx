import { Pressable } from 'react-native'
import { useTapLimit } from '@/app/base/limitTaps'
import { push } from '@/app/navigation'
import { getImage } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { DVAsyncImage } from '@/net/DVAsyncImage'

type UserAvatarProps = {
  user: { postUserId?: string; nickname?: string; avatar?: string }
  /** Design units. */
  size: number
}

const TAP_PAUSE_MS = 2000

/** The writer's picture; it leads to the personal centre. */
export function UserAvatar({ user, size }: UserAvatarProps) {
  const side = unit(size)
  const open = useTapLimit(() => push('PersonalCenter', { targetUserId: String(user.postUserId) }), TAP_PAUSE_MS)
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={user.nickname} onPress={open}>
      <DVAsyncImage
        imagePath={user.avatar}
        defaultImage={getImage('icon_head.png')}
        style={{ width: side, height: side, borderRadius: side / 2 }}
      />
    </Pressable>
  )
}
