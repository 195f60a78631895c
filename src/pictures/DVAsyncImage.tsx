import type { ImageContentFit, ImageProps } from 'expo-image'
import { useEffect, useState } from 'react'
import { Picture } from '@/platform/picture'
import { useIsOnCard } from './cardDistance'
import { getFullImageUrl } from './pictureAddresses'
import { trackImageUsage } from './pictureTracker'
import { usePictureTurn } from './pictureTurns'

/** Size in pixels. */
type PictureLoadEvent = { width: number; height: number }

export type DVAsyncImageProps = {
  imagePath?: string | null
  /** Shows for an empty path, while the picture loads and when it can't be loaded. */
  defaultImage?: ImageProps['source']
  style?: ImageProps['style']
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center'
  /** Leaves the line to the large pictures in view. */
  isSecondary?: boolean
  /** Tells the view from its siblings. */
  index?: number
  onLoad?: (event: PictureLoadEvent) => void
  onError?: (failure: Error) => void
}

const contentFits: Record<NonNullable<DVAsyncImageProps['resizeMode']>, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
}

/** Before any card that is still to come. */
const justBehind = () => 0.01

/** A plain picture from the picture host. */
export function DVAsyncImage(props: DVAsyncImageProps) {
  const { imagePath, defaultImage, style, resizeMode = 'cover', isSecondary = false, index, onLoad, onError } = props
  const url = getFullImageUrl(imagePath)
  const [failedUrl, setFailedUrl] = useState('')
  const isOnCard = useIsOnCard()
  const { isDue, onLoadEnd } = usePictureTurn(isSecondary ? url : '', justBehind)
  const isShown = url !== '' && url !== failedUrl && (!isSecondary || isDue)

  useEffect(() => trackImageUsage(url), [url])

  return (
    <Picture
      key={index}
      source={isShown ? url : defaultImage}
      placeholder={defaultImage}
      contentFit={contentFits[resizeMode]}
      placeholderContentFit={contentFits[resizeMode]}
      // For each picture that arrives while a list runs, the browser paints the whole page.
      loading={isOnCard ? 'eager' : 'lazy'}
      cachePolicy="memory-disk"
      recyclingKey={url}
      style={style}
      onLoad={({ source: { width, height } }) => {
        if (!isShown) return
        onLoadEnd()
        trackImageUsage(url)
        onLoad?.({ width, height })
      }}
      onError={() => {
        if (!isShown) return
        onLoadEnd()
        setFailedUrl(url)
        onError?.(new Error('Failed to load image'))
      }}
    />
  )
}
