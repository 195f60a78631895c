import type { ImageContentFit, ImageProps } from 'expo-image'
import { useState, type CSSProperties, type SyntheticEvent } from 'react'
import { StyleSheet } from 'react-native'
import type { PictureProps } from './types'

const addressOf = (source: ImageProps['source']): string | undefined =>
  typeof source === 'string' ? source : ((source as { uri?: string } | null | undefined)?.uri ?? undefined)

const sizes: Partial<Record<ImageContentFit, string>> = { fill: '100% 100%', cover: 'cover' }

/** One element for each picture: a list has hundreds, and the library makes a clipped box with up to three of them. */
export function Picture({ source, placeholder, contentFit = 'cover', placeholderContentFit, loading = 'lazy', ...picture }: PictureProps) {
  const address = addressOf(source)
  const stand = addressOf(placeholder)
  const [shown, setShown] = useState<string>()
  const ground: CSSProperties | undefined =
    stand && shown !== address && stand !== address
      ? {
          backgroundImage: `url("${stand}")`,
          backgroundSize: sizes[placeholderContentFit ?? 'scale-down'] ?? 'contain',
          backgroundPosition: 'center',
          backgroundRepeat: 'no-repeat',
        }
      : undefined
  const finish = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
    if (ground) setShown(address)
    picture.onLoad?.({ source: { width: currentTarget.naturalWidth, height: currentTarget.naturalHeight } })
  }
  return (
    <img
      // Another picture must not show the former one while it loads.
      key={address}
      alt=""
      src={address}
      loading={loading ?? undefined}
      decoding="async"
      draggable={false}
      style={{ ...look, objectFit: contentFit, ...ground, ...cssOf(picture.style) }}
      onLoad={finish}
      onError={() => picture.onError?.()}
    />
  )
}

function cssOf(style: PictureProps['style']): CSSProperties {
  const { marginHorizontal, marginVertical, ...css } = StyleSheet.flatten(style) ?? {}
  if (marginHorizontal !== undefined) Object.assign(css, { marginInline: marginHorizontal })
  if (marginVertical !== undefined) Object.assign(css, { marginBlock: marginVertical })
  return css as CSSProperties
}

const look: CSSProperties = { boxSizing: 'border-box', borderStyle: 'solid', borderWidth: 0, flexShrink: 0 }
