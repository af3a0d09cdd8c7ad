import {Image} from 'expo-image'
import type {PictureProps} from './PictureProps'

export type {PictureProps, PictureStyle} from './PictureProps'

export function Picture({source, style, fit = 'cover', position = 'center', onLoad, onError, label}: PictureProps) {
  return (
    <Image
      source={source}
      contentFit={fit}
      contentPosition={position}
      onLoad={onLoad}
      onError={onError}
      accessible={Boolean(label)}
      accessibilityLabel={label}
      style={style}
    />
  )
}
