import { Text, TouchableOpacity, type StyleProp, type TextStyle } from 'react-native'
import { push } from '@/app/navigation'
import { useTapLimit } from '@/base/limitTaps'
import { getImage } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { DVAsyncImage } from '@/net/DVAsyncImage'

type Person = { userId?: string; nickname?: string; avatar?: string }

const useOpenPerson = ({ userId }: Person) => useTapLimit(() => push('PersonalCenter', { targetUserId: String(userId) }))

type PersonPictureProps = {
  person: Person
  /** Design units. */
  size: number
}

/** Leads to the person's own page. */
export function PersonPicture({ person, size }: PersonPictureProps) {
  const { userId, nickname, avatar } = person
  const side = unit(size)
  const open = useOpenPerson(person)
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

type PersonNameProps = { person: Person; name?: string; style: StyleProp<TextStyle> }

/** Leads there as well. */
export function PersonName({ person, name = person.nickname, style }: PersonNameProps) {
  const open = useOpenPerson(person)
  return (
    <Text numberOfLines={1} onPress={person.userId ? open : undefined} style={style}>
      {name}
    </Text>
  )
}
