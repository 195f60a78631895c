import { Image } from 'expo-image'
import { getFastImageIcons, type IconName } from '@/components/widget/icons'
import { getImageSize } from '@/components/widget/layout'
import { staticImages } from '@/components/widget/staticImages'
import { InputPanel } from './InputPanel'
import { NamedGrid } from './NamedGrid'
import { PictureBackground, background, PICTURE_SIZE } from './PictureBackground'
import { useInputs } from './useInputs'

const icons = getFastImageIcons()
const pictures: Record<string, number> = { ...icons, ...staticImages }

export const iconNames = Object.keys(icons) as IconName[]
export const pictureNames = Object.keys(staticImages)

export function PictureSheet({ names }: { names: readonly string[] }) {
  const inputState = useInputs({ background })
  return (
    <>
      <InputPanel {...inputState} />
      <NamedGrid
        names={names}
        render={(name) => {
          const picture = pictures[name]!
          const { width, height } = getImageSize(picture)
          const scale = Math.min(1, PICTURE_SIZE / width, PICTURE_SIZE / height)
          return (
            <PictureBackground kind={inputState.values.background}>
              <Image source={picture} style={{ width: width * scale, height: height * scale }} />
            </PictureBackground>
          )
        }}
      />
    </>
  )
}
