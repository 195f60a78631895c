import { useState } from 'react'
import { Pressable } from 'react-native'
import { generalIcons } from '@/components/widget/icons'
import { unit } from '@/components/widget/layout'
import { PictureViewer } from '@/components/widget/PictureViewer'
import { DVAsyncImage } from '@/pictures/DVAsyncImage'
import { getFullImageUrl } from '@/pictures/pictureAddresses'

const SIDE = unit(150)

export function CommentPicture({ path }: { path: string }) {
  const [isViewerOpen, setViewerOpen] = useState(false)
  return (
    <>
      <Pressable
        accessibilityRole="imagebutton"
        accessibilityLabel="查看图片"
        disabled={!path}
        onPress={() => setViewerOpen(true)}
        style={{ width: SIDE }}
      >
        <DVAsyncImage
          imagePath={path}
          defaultImage={generalIcons('icon_Nopicture_3')}
          style={{ width: SIDE, height: SIDE, borderRadius: unit(10) }}
        />
      </Pressable>
      {isViewerOpen && <PictureViewer pictures={[getFullImageUrl(path)]} onClose={() => setViewerOpen(false)} />}
    </>
  )
}
