import { TouchableOpacity } from 'react-native'
import { useTapLimit } from '@/app/base/limitTaps'
import { push } from '@/app/navigation'
import { getImage } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { DVAsyncImage } from '@/net/DVAsyncImage'

type PersonPictureProps = {
  person: { userId?: string; nickname?: string; avatar?: string }
  /** Design units. */
  size: number
}

/** Leads to the person's own page. */
export function PersonPicture({ person: { userId, nickname, avatar }, size }: PersonPictureProps) {
  const side = unit(size)
  const open = useTapLimit(() => push('PersonalCenter', { targetUserId: String(userId) }))
  return (
    <TouchableOpacity accessibilityRole="link" accessibilityLabel={nickname} activeOpacity={0.8} disabled={!userId} onPress={open}>
      <DVAsyncImage
        imagePath={avatar}
        defaultImage={getImage('ad_image/picture__Headshot.png')}
        style={{ width: side, height: side, borderRadius: side / 2 }}
      />
    </TouchableOpacity>
  )
}
